/*
 * Keeps the typed keyword to itself and reports it only when the field loses focus, so a search
 * doesn't start at each letter. The button empties the field and tells the caller separately, who
 * holds whatever was found.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';

type PlaceSearchProps = {
  /** Hears the keyword when its field is left, without blanks round it. */
  onSearch: (keyword: string) => void;
  /**
   * Called by the button after it has asked for the field to be emptied; the button itself doesn't
   * call `onSearch`.
   */
  onClear: () => void;
};

/** A field for a keyword, with a button that empties it. */
export function PlaceSearch({onSearch, onClear}: PlaceSearchProps) {
  const fontSize = useFontSize();
  // Holds the text as typed. Blanks are cut only from what is reported, so a field of blanks gives
  // an empty keyword, which `onSearch` has to expect.
  const [keyword, setKeyword] = useState('');
  return (
    <View style={styles.row}>
      <Icon name="MaterialCommunityIcons/magnify" color={palette.muted} />
      <TextInput
        aria-label="关键字"
        placeholder="输入关键字检索"
        maxLength={30}
        returnKeyType="search"
        value={keyword}
        onChangeText={setKeyword}
        onBlur={() => onSearch(keyword.trim())}
        style={[styles.field, {fontSize: fontSize(14)}]}
      />
      <Pressable
        role="button"
        aria-label="清除关键字"
        onPress={() => {
          setKeyword('');
          onClear();
        }}
        style={styles.clear}
      >
        <Icon name="MaterialCommunityIcons/close-circle-outline" color={palette.muted} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', height: TOUCH, paddingLeft: space.m, gap: space.s},
  field: {flex: 1, height: TOUCH, color: color.zizEdit.input.font},
  clear: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
