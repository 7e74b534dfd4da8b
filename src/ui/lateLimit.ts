import {useState} from 'react';
import type {TextInputProps} from 'react-native';

/** As much of a text as the limit allows. No character is cut in half. */
export const cutText = (text: string, longest: number) =>
  text.slice(0, longest).replace(/[\uD800-\uDBFF]$/, '');

/**
 * What a field shows: all that was typed while that is what its owner has of it, or else the owner's text, who may have
 * changed, emptied or refused it.
 */
export const shownText = (owned: string | undefined, typed: string | undefined, longest: number) =>
  typed !== undefined && cutText(typed, longest) === owned ? typed : owned;

/**
 * In place of an iPhone's own limit, which counts the letters of a word that is still composed by its sound: the field
 * keeps what is typed until it is left, while its owner gets no more than fits.
 */
export function useLateLimit({maxLength, value, onChangeText, onBlur}: TextInputProps): TextInputProps {
  const [typed, setTyped] = useState<string>();
  if (maxLength === undefined) return {};
  return {
    maxLength: undefined,
    value: shownText(value, typed, maxLength),
    onChangeText: text => {
      setTyped(text);
      onChangeText?.(cutText(text, maxLength));
    },
    onBlur: event => {
      setTyped(undefined);
      onBlur?.(event);
    },
  };
}
