/*
 * Shows a text field whose value stays with the caller: typing and the clear button both report
 * through `onChange`, and the text follows when a new `value` comes back.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {FormField} from './Form';
import {Icon} from './Icon';
import {palette, space, TOUCH} from './theme';

type KeywordProps = {value: string; placeholder: string; onChange: (keyword: string) => void};

/** A search field with a button that empties it. The lists below follow each letter. */
export const Keyword = ({value, placeholder, onChange}: KeywordProps) => (
  <View style={styles.row}>
    <FormField
      label="关键字"
      value={value}
      placeholder={placeholder}
      maxLength={30}
      onChangeText={onChange}
      style={styles.field}
    />
    {value !== '' && (
      <Pressable role="button" aria-label="清空关键字" onPress={() => onChange('')} style={styles.clear}>
        <Icon name="MaterialCommunityIcons/close-circle-outline" size={20} color={palette.muted} />
      </Pressable>
    )}
  </View>
);

/**
 * The field's right padding equals the width of the button laid over its end, so that a long
 * keyword doesn't run under it.
 */
const styles = StyleSheet.create({
  row: {margin: space.s},
  field: {paddingRight: TOUCH},
  clear: {
    position: 'absolute',
    right: 0,
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
