import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {SearchField} from './SearchField';
import type {Search} from './useSearch';

type SearchBarProps = {
  search: Search;
  /** The other filters are shown under the bar. */
  isSpread: boolean;
  onSpread: () => void;
  onClear: () => void;
  /** Offers the statistics of what is shown. */
  chart?: {caption: string; onPress: () => void};
};

/** The keyword, and the way to the other filters. */
export const SearchBar = ({search, isSpread, onSpread, onClear, chart}: SearchBarProps) => (
  <View style={styles.bar}>
    <Icon name="MaterialCommunityIcons/magnify" color={palette.muted} />
    <SearchField
      search={search}
      name="keyword"
      label="关键字"
      maxLength={30}
      placeholder={isSpread ? '检索：时间，分类，标题，评论' : '输入关键字检索'}
      style={styles.keyword}
    />
    <Pressable role="button" aria-label="清除检索条件" onPress={onClear} style={styles.button}>
      <Icon name="MaterialCommunityIcons/close" color={palette.muted} />
    </Pressable>
    <Pressable
      role="button"
      aria-expanded={isSpread}
      onPress={() => {
        Keyboard.dismiss();
        onSpread();
      }}
      style={styles.button}
    >
      <Icon
        name={`MaterialCommunityIcons/chevron-${isSpread ? 'up' : 'down'}-circle-outline`}
        color={palette.accent}
      />
      <Text style={styles.caption}>{isSpread ? '折叠' : '展开'}</Text>
    </Pressable>
    {chart && (
      <Pressable role="button" onPress={chart.onPress} style={styles.button}>
        <Icon name="Foundation/graph-bar" color={palette.accent} />
        <Text style={styles.caption}>{chart.caption}</Text>
      </Pressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.s,
    borderBottomWidth: 1,
    borderColor: color.ResultList.border,
    backgroundColor: palette.surface,
  },
  keyword: {flex: 1, borderWidth: 0, fontSize: fixedFontSize(13)},
  button: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  caption: {fontSize: fixedFontSize(9), color: palette.muted},
});
