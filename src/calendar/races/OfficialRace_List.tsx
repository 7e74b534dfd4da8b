/*
 * Draws the race calendar screen as tabs over one list of races. useRaceCalendar supplies the
 * list, and until it has done so a spinner stands in for the screen. The month tab gets a filtered
 * list, while the days, search and label tabs get the whole one and choose from it themselves. A
 * touch on a race in these four tabs ends in the same callback, which opens its detail screen. The
 * title bar offers the help text, a download when one is possible, and a form for a new race to
 * admins.
 */
import {useCallback, useMemo, useState} from 'react';
import {ScrollView, SectionList, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {WebPage} from '@/platform/WebPage';
import {RACE_LIST_URL} from '@/shell/Constants';
import {useSettings} from '@/shell/settings';
import {useToday} from '@/shell/useToday';
import type {OfficialRace} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, type TitleButton} from '@/ui/AppTitle';
import {EmptyBox} from '@/ui/EmptyBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Keyword} from '@/ui/Keyword';
import {Loading} from '@/ui/Loading';
import {Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {RaceDays} from './RaceDays';
import {RaceMonth} from './RaceMonth';
import {RaceRow} from './RaceRow';
import {calendarRaces, GetLevelSectionList, raceMonths, searchRaces} from './races';
import {useRaceCalendar} from './useRaceCalendar';

/**
 * The colours explained here are picked by lookOf in RaceMonth, so a change there has to be
 * carried over by hand.
 */
const HELP =
  '\n显示云端下载的赛历\n\n---------------1.列表---------------\n点击可查看明细\n删除线：延期or取消\n\n---------------2.日历---------------\n蓝色：官宣\n黑色：预定\n灰色：延期or取消\n点击[yyyy年mm月]可保存当月截图\n\n------------------------------------\n如有不足，请在[信息-意见反馈]提交\n或者[今日头条],[微博]联系[作者]';

/** The road races of the season: by month, by day, by label, and found by a word. */
export function OfficialRace_List({navigation, route: {params}}: ScreenProps<'OfficialRace_List'>) {
  const {isAdmin, showPublish, raceUpdateDate} = useSettings();
  const {races, isLoading, canDownload, download} = useRaceCalendar();
  const today = useToday();
  // The empty dependency list gives the callback one identity for the life of the screen. RaceRow
  // is memoised, and a new function on each render would make it draw every row again.
  const open = useCallback((data: OfficialRace) => navigation.navigate('OfficialRace_Detail', {data}), []);

  // This return stands below the hooks because React needs them to run in the same order on each
  // render. races is undefined until the phone's store has answered. isLoading is set just for a
  // download from the title bar, so the refresh at start leaves the tabs in view.
  if (!races || isLoading) return <Loading />;
  // Besides feeding the month tab, this list decides between the tabs and the empty box. With
  // today at 2024-03-09 it starts at 2024-03-01, so races earlier in the month still count.
  const shown = calendarRaces(races, today, showPublish);
  const add: TitleButton = {
    icon: 'Entypo/plus',
    label: '新增赛事',
    onPress: () => navigation.navigate('OfficialRace_Edit', {mode: 'ADD', data: {}}),
  };
  const page = {races, today, onOpen: open};
  return (
    <View style={styles.screen}>
      <AppTitle
        title={params.description}
        back2={isAdmin && add}
        next2={{icon: 'Entypo/help', label: '帮助', onPress: () => showMessage(HELP)}}
        next={canDownload && {icon: 'Entypo/download', label: '下载', onPress: download}}
      />
      {shown.length === 0 ? (
        <EmptyBox text={'这里空空如也\n请保持网络畅通，点击右上方的 '} icon="Entypo/download" />
      ) : (
        <>
          <Tabs
            tabs={[
              {title: '日历', page: <Months {...page} races={shown} />},
              {title: '日期别', page: <RaceDays {...page} />},
              {title: '检索', page: <Search {...page} />},
              {title: '国际标牌', page: <Levels {...page} />},
              ...(RACE_LIST_URL ? [{title: '国内田协', page: <Association />}] : []),
            ]}
          />
          {raceUpdateDate && <Text size={8} style={styles.stamp}>{`更新于 ${raceUpdateDate}`}</Text>}
        </>
      )}
    </View>
  );
}

/**
 * today has the same "YYYY-MM-DD" form as race.day, because the pages compare the two as plain
 * text.
 */
type PageProps = {races: readonly OfficialRace[]; today: string; onOpen: (race: OfficialRace) => void};

const Months = ({races, today, onOpen}: PageProps) => (
  <ScrollView style={styles.months}>
    {raceMonths(races).map(month => (
      <RaceMonth key={month.month} {...month} today={today} onOpen={onOpen} />
    ))}
    <View style={styles.end} />
  </ScrollView>
);

/**
 * An empty keyword leaves all races from today on. The keyword is matched as typed, capitals
 * included, against both names and the day, so "2024-03" finds a month.
 */
function Search({races, today, onOpen}: PageProps) {
  const [keyword, setKeyword] = useState('');
  const found = useMemo(() => searchRaces(races, keyword, today), [races, keyword, today]);
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <Icon name="MaterialIcons/search" size={22} color={color.topic.search} />
        <View style={styles.keyword}>
          <Keyword value={keyword} placeholder="输入关键字检索:名字，日期" onChange={setKeyword} />
        </View>
      </View>
      <SectionList
        sections={[{data: found}]}
        keyExtractor={keyOf}
        keyboardShouldPersistTaps="handled"
        renderItem={({item}) => <RaceRow race={item} today={today} onOpen={onOpen} showsMedal />}
      />
    </View>
  );
}

/**
 * Past races are listed too, since GetLevelSectionList doesn't look at the date. Two names in the
 * table can lead to the same race, so the key starts with the place in the section to keep such
 * rows apart.
 */
function Levels({races, today, onOpen}: PageProps) {
  const {height} = useWindow();
  return (
    <SectionList
      sections={GetLevelSectionList(races)}
      keyExtractor={(race, place) => `${place} ${keyOf(race)}`}
      stickySectionHeadersEnabled={false}
      renderSectionHeader={({section: {title, data}}) => (
        <Text size={13} role="heading" style={styles.level}>
          {`${title} ${data.length} `}
          <Text size={9}>场</Text>
        </Text>
      )}
      renderItem={({item}) => <RaceRow race={item} today={today} onOpen={onOpen} />}
      ListFooterComponent={<View style={{height: height / 3}} />}
    />
  );
}

/**
 * raceNo steps in when a race has no objectId. Day and name alone could be shared by two entries.
 */
const keyOf = ({day, fullName, objectId, raceNo}: OfficialRace) => `${day} ${fullName} ${objectId ?? raceNo}`;

/**
 * The tab for this page is added just when RACE_LIST_URL isn't empty, so the address can be used
 * here without a check.
 */
const Association = () => (
  <View style={styles.screen}>
    <WebPage url={RACE_LIST_URL} />
    <View style={styles.outside}>
      <GradientButton
        icon="Entypo/home"
        label="  浏览器打开"
        height={TOUCH}
        onPress={() => openUrl(RACE_LIST_URL)}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  stamp: {padding: 2, textAlign: 'center', color: palette.muted},
  months: {backgroundColor: palette.page},
  end: {height: 10},
  search: {flexDirection: 'row', alignItems: 'center', paddingLeft: space.s},
  keyword: {flex: 1},
  level: {
    marginBottom: space.xs,
    padding: space.s,
    color: palette.onAccent,
    backgroundColor: '#8CBDFF',
  },
  outside: {padding: space.m},
});
