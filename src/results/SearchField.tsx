import {StyleSheet} from 'react-native';
import {delNoNumber} from '@/shell/CommonUtil';
import {TextInput, type TextInputProps} from '@/ui/TextInput';
import {color, fixedFontSize, palette, space} from '@/ui/theme';
import {useSelectAll} from '@/ui/useSelectAll';
import {digitsOfPace, type Filters} from './filters';
import type {Search} from './useSearch';

export type SearchFieldProps = Pick<
  TextInputProps,
  'placeholder' | 'maxLength' | 'inputMode' | 'typingReplaces' | 'style'
> & {
  search: Search;
  name: Exclude<keyof Filters, 'isOnlyLocal'>;
  label: string;
  /** Typed as up to three digits, shown as "m:ss". */
  isPace?: boolean;
};

/** A text or a bound of the search. */
export function SearchField({search, name, label, isPace, style, ...props}: SearchFieldProps) {
  const value = search.typed[name];
  const [selection, selectAll] = useSelectAll();
  const type = (text: string) => search.type({[name]: isPace ? delNoNumber(text).slice(0, 3) : text});

  function showDigits() {
    const digits = digitsOfPace(value);
    type(digits);
    selectAll(digits);
  }

  return (
    <TextInput
      {...props}
      aria-label={label}
      value={value}
      returnKeyType="search"
      selection={selection}
      onFocus={() => isPace && showDigits()}
      onChangeText={type}
      onSubmitEditing={() => search.apply()}
      onBlur={() => search.apply()}
      style={[styles.field, style]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    height: 40,
    paddingHorizontal: space.xs,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.ResultList.border,
    color: color.zizEdit.input.font,
    backgroundColor: palette.surface,
    fontSize: fixedFontSize(12),
  },
});
