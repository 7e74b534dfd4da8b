/*
 * Shows a tab's articles with a search field above them. useTopics supplies the articles and does
 * the reading: pulling down calls refresh, and reaching the end calls readOn. The keyword narrows
 * what is already loaded and asks the cloud for nothing. Header and footer tell the reader where
 * the newest articles are and whether more can follow.
 */
import {useState} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {isWhole} from '@/cloud/clients/articles';
import type {TopicTab} from '@/types/tools';
import {EmptyBox} from '@/ui/EmptyBox';
import {Icon} from '@/ui/Icon';
import {RefreshControl} from '@/ui/RefreshControl';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {OneTopic} from './OneTopic';
import {useTopics} from './useTopics';

/**
 * Stands in the empty field once loading is over; until then the field shows the loading text
 * instead.
 */
const HINT = '输入关键字检索 (轻按打开，长按拷贝)';

/** The articles of one subject. */
export function TopicList({tab}: {tab: TopicTab}) {
  const {topics, isLoading, isWholeHeld, refresh, readOn} = useTopics(tab);
  const [keyword, setKeyword] = useState('');
  // An article stays when its title or subtitle contains the keyword, with case respected: "gps"
  // doesn't find "GPS". The empty keyword is contained in any text, so clearing the field brings
  // the whole list back.
  const shown = topics.filter(
    ({title, subTitle = ''}) => title.includes(keyword) || subTitle.includes(keyword),
  );
  // Either the held articles reach number 1, or the tab itself is marked as read whole. The first
  // can't hold for an "asc" tab, as isAtEnd demands "desc", so there the footer invites further
  // reading unless tab.all says otherwise. The footer depends on the loaded topics and not on the
  // filtered ones, so it stays while a search finds nothing.
  const isAll = isWholeHeld || isWhole(tab.all);

  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <Icon name="Ionicons/search" size={18} color={palette.muted} />
        <TextInput
          aria-label="关键字"
          value={keyword}
          maxLength={30}
          placeholder={isLoading ? 'loading......' : HINT}
          placeholderTextColor={palette.muted}
          onChangeText={setKeyword}
          style={styles.field}
        />
        {keyword !== '' && (
          <Pressable role="button" aria-label="清空" onPress={() => setKeyword('')} style={styles.clear}>
            <Icon name="MaterialCommunityIcons/close-circle-outline" size={20} color={palette.muted} />
          </Pressable>
        )}
      </View>
      <FlatList
        data={shown}
        keyExtractor={({sortNo}) => String(sortNo)}
        renderItem={({item}) => <OneTopic classId={tab.classId} topic={item} />}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
        onEndReached={readOn}
        keyboardShouldPersistTaps="handled"
        ListHeaderComponent={
          <Text size={11} style={styles.note}>
            下拉刷新{tab.sort === 'asc' ? '（底下最新）' : '(顶上最新)'}
          </Text>
        }
        ListEmptyComponent={
          isLoading ? null : (
            <EmptyBox text={'没有取到干货列表。\r\n请确认您的网络连接正常，然后下拉刷新。'} />
          )
        }
        ListFooterComponent={
          topics.length > 0 ? (
            <Text size={11} style={styles.note}>
              {isAll ? '---咱也是有底线的---' : '---上拉加载更多---'}
            </Text>
          ) : null
        }
      />
    </View>
  );
}

/**
 * The field and its clear button are both TOUCH high, so the search bar doesn't jump when the
 * button appears with the first letter.
 */
const styles = StyleSheet.create({
  page: {flex: 1},
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    minHeight: TOUCH,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  field: {
    flex: 1,
    height: TOUCH,
    paddingHorizontal: space.s,
    fontSize: fixedFontSize(13),
    color: palette.ink,
  },
  clear: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  note: {padding: space.s, textAlign: 'center', color: palette.muted},
});
