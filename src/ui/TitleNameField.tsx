/*
 * Lets the user edit a name in a field that holds the text itself. Each change goes to `onChange`,
 * and the whole text goes to `onLeave` when the field loses focus.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {TextInput} from './TextInput';
import {fixedFontSize, palette, space} from './theme';

type TitleNameFieldProps = {
  /** The text it starts with; the field keeps its own from then on. */
  name?: string;
  maxLength: number;
  fontColor: string;
  /** Drawn light with black text. */
  lit?: boolean;
  onChange?: (name: string) => void;
  /**
   * Called at every blur, also when nothing was changed, with the text as typed: it may be empty
   * or have blanks at its ends.
   */
  onLeave: (name: string) => void;
};

/** The name of a record in its title band. */
export function TitleNameField({
  name = '',
  maxLength,
  fontColor,
  lit = false,
  onChange,
  onLeave,
}: TitleNameFieldProps) {
  // A new `name` doesn't reach a mounted field; to show another one, the caller has to mount it
  // anew, for instance with another `key`.
  const [text, setText] = useState(name);
  return (
    <TextInput
      aria-label="标题"
      value={text}
      maxLength={maxLength}
      onChangeText={typed => {
        setText(typed);
        onChange?.(typed);
      }}
      onBlur={() => onLeave(text)}
      style={[styles.field, {color: fontColor}, lit && styles.lit]}
    />
  );
}

export const TitleLabel = ({fontColor}: {fontColor: string}) => (
  <View style={styles.label}>
    <Text size={13} style={{color: fontColor}}>
      标题
    </Text>
  </View>
);

/**
 * `lit` stands last in the field's style list, so its text colour wins over `fontColor`.
 */
const styles = StyleSheet.create({
  field: {
    flex: 1,
    height: 36,
    marginRight: space.s,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: palette.line,
    borderRadius: 5,
    fontSize: fixedFontSize(13),
  },
  lit: {backgroundColor: palette.page, color: palette.heading},
  label: {minWidth: 44, paddingHorizontal: space.xs, alignItems: 'center'},
});
