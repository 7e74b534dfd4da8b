/*
 * Shows rankings of the members for a chosen period, one tab for each kind of attendance.
 * usePeriod runs read, which gathers the rankings and the list of events into one answer, so the
 * tabs and the sum in the heading belong to the same period. The keyword is held above the tabs
 * and therefore filters whichever is open. What seesAttendance answers decides whether the year
 * can be changed and whether a row opens the member's own list.
 */
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {ActivityIndicator, FlatList, Pressable, StyleSheet, View} from 'react-native';
import {type Answer, seesAttendance} from '@/cloud';
import type {Period, RankedMember, Ranking} from '@/cloud/clients/events';
import {useCloud} from '@/cloud/useCloud';
import {useSettings} from '@/shell/settings';
import type {EventRecord} from '@/types/catalog';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {palette, space, TOUCH} from '@/ui/theme';
import {countHeld, sortAndSetNo} from './attendance';
import {PeriodRow} from './PeriodRow';
import {type PeriodChoice, thisMonth} from './period';
import {usePeriod} from './usePeriod';

/**
 * The order of the keys is the order of the tabs and of the requests in read. The Record type
 * makes the compiler ask for a title when a ranking is added.
 */
const TITLES: Record<Ranking, string> = {
  checkIn: '🏃\u200d出勤',
  stridon: '🐇Stridon',
  volunteer: '❤志愿者',
  cancel: '💤请假',
  pigeon: '🕊鸽子',
};
/**
 * Object.keys is typed as string[], hence the cast.
 */
const RANKINGS = Object.keys(TITLES) as Ranking[];

type Ranked = ReturnType<typeof sortAndSetNo>;
type Statistics = {rankings: Record<Ranking, Ranked>; events: EventRecord[]};
/**
 * Serves twice: as the data shown until an answer is there, and as the pattern that read fills in.
 * It is shared by all renders and must not be changed.
 */
const NOTHING: Statistics = {
  rankings: {checkIn: [], stridon: [], volunteer: [], cancel: [], pigeon: []},
  events: [],
};

/** How often everybody came, set the pace, helped, took leave or stayed away. */
export function EntryStatistics() {
  const navigation = useNavigation();
  const {events: client} = useCloud();
  const config = useSettings();
  const [keyword, setKeyword] = useState('');
  const sees = seesAttendance(config);

  // Asks for one ranking after the other, then for the events: six requests for the five rankings.
  // The first answer that isn't found ends the reading and becomes the result, so a period is
  // shown whole or not at all.
  async function read(period: Period): Promise<Answer<Statistics>> {
    // Copied because the loop assigns to its entries; writing to NOTHING itself would leave old
    // rankings in what stands for no data. A shallow copy is enough, as the lists are replaced and
    // not altered.
    const rankings = {...NOTHING.rankings};
    for (const ranking of RANKINGS) {
      const answer: Answer<RankedMember[]> = await client.GetRanking(ranking, period);
      if (answer.is !== 'found') return answer;
      // The places are given here, over the whole ranking, before any search narrows it.
      rankings[ranking] = sortAndSetNo(answer.value);
    }
    const events = await client.GetEventList(period);
    // An answer without events carries no value to wrap and is passed on as it is.
    return events.is === 'found' ? {is: 'found', value: {rankings, events: events.value}} : events;
  }
  const {period, data = NOTHING, isLoading, choose} = usePeriod(thisMonth(), read);
  // The events serve both the sum beside the period, those held out of all, and the EventList
  // screen, which gets them along with the period.
  const {rankings, events} = data;

  return (
    <View style={styles.screen}>
      <AppTitle title="黑练出勤统计" />
      <PeriodRow
        label="年月"
        period={period}
        canChangeYear={sees}
        onChoose={choose}
        sum={` 共 ${countHeld(events)}/${events.length} 次`}
      />
      <View style={styles.search}>
        <TextInput
          aria-label="nickname"
          placeholder="nickname"
          maxLength={30}
          value={keyword}
          onChangeText={setKeyword}
          autoCapitalize="none"
          style={styles.keyword}
        />
        <Pressable role="button" aria-label="清空" onPress={() => setKeyword('')} style={styles.clear}>
          <Icon name="MaterialCommunityIcons/close-circle-outline" color={palette.muted} />
        </Pressable>
        <GradientButton
          icon="MaterialCommunityIcons/format-list-bulleted"
          label=" 活动一览"
          height={TOUCH}
          disabled={isLoading}
          onPress={() => navigation.navigate('EventList', {...period, eventList: events})}
        />
      </View>
      {isLoading ? (
        <ActivityIndicator size="large" aria-label="正在加载" style={styles.screen} />
      ) : (
        <Tabs
          canSwipe
          tabs={RANKINGS.map(ranking => ({
            title: TITLES[ranking],
            page: <RankingPage rows={rankings[ranking]} keyword={keyword} period={period} canOpen={sees} />,
          }))}
        />
      )}
    </View>
  );
}

type RankingPageProps = {rows: Ranked; keyword: string; period: PeriodChoice; canOpen: boolean};

/**
 * One tab: the members of a ranking whose names contain the keyword. The search tells capitals
 * from small letters, and a member found keeps the place from the full ranking, so a list of one
 * may begin with 7.
 */
function RankingPage({rows, keyword, period, canOpen}: RankingPageProps) {
  const navigation = useNavigation();
  const {isAdmin} = useSettings();
  // Taken over all rows, not just those found. Counts of 5, 3 and 2 give 3 members and 10 times,
  // even while the keyword leaves a single row. An empty ranking gives 0.
  const sum = rows.reduce((total, {count}) => total + count, 0);
  // A row that can't be opened is disabled and also loses its button role, so screen readers don't
  // announce it as one. An opened row hands on the period, so that the member's list is for the
  // same time.
  return (
    <FlatList
      data={rows.filter(({userName}) => userName.includes(keyword))}
      keyExtractor={({userId, userName}) => `${userId} ${userName}`}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <>
          <Text size={13} style={styles.sum}>{`累计${rows.length}人   ${sum} 人次  `}</Text>
          <View style={styles.row}>
            <Text size={12} style={styles.place}>
              No
            </Text>
            <Text size={12} style={styles.id}>
              ID
            </Text>
            <Text size={12} style={styles.name}>
              昵称
            </Text>
            <Text size={12}>次数</Text>
            {isAdmin && <View style={styles.arrow} />}
          </View>
        </>
      }
      renderItem={({item: {no, userId, userName, count}}) => (
        <Pressable
          role={canOpen ? 'button' : undefined}
          aria-label={`${userName} ${count}次`}
          disabled={!canOpen}
          onPress={() => navigation.navigate('UserActiveList', {userId, userName, ...period})}
          style={styles.row}
        >
          <Medal place={no} />
          <Text size={8} numberOfLines={1} style={styles.id}>
            {userId}
          </Text>
          <Text size={13} numberOfLines={1} style={styles.name}>
            {userName}
          </Text>
          <Text title size={14}>
            {count}
          </Text>
          {isAdmin && (
            <Text size={13} style={styles.arrow}>
              {' > '}
            </Text>
          )}
        </Pressable>
      )}
      ListFooterComponent={<View style={styles.end} />}
    />
  );
}

/**
 * Colours for the places 1 to 3; the length also decides from which place on a number is drawn.
 */
const MEDALS = ['gold', 'silver', '#B87333'];
/**
 * Places count from 1 and the colours from 0: place 1 takes MEDALS[0], gold. Place 4 finds nothing
 * at index 3, so it gets light gray and its number on top.
 */
const Medal = ({place}: {place: number}) => (
  <View style={styles.place}>
    <Icon name="MaterialCommunityIcons/medal" size={26} color={MEDALS[place - 1] ?? 'lightgray'} />
    {place > MEDALS.length && (
      <Text size={9} style={styles.number}>
        {place}
      </Text>
    )}
  </View>
);

/**
 * The heading and the rows of a ranking share row, place, id and name, which keeps the columns
 * aligned. The number of a place is positioned absolutely so that it lies over the medal instead
 * of beside it.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  search: {flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingHorizontal: space.s},
  keyword: {
    flex: 1,
    minWidth: 0,
    height: TOUCH,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  clear: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  sum: {padding: space.s, textAlign: 'center'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  place: {width: 30, alignItems: 'center', justifyContent: 'center'},
  number: {position: 'absolute', color: palette.heading},
  id: {width: 70, color: palette.muted},
  name: {flex: 1, color: palette.ink},
  arrow: {width: 24, color: palette.muted},
  end: {height: 60},
});
