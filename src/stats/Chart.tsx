import {useNavigation} from '@react-navigation/native';
import {useMemo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {RealZone} from '@/heartrate/RealZone';
import {getKey} from '@/records/RunDataUtil';
import {pad} from '@/shell/CommonUtil';
import {raise} from '@/shell/events';
import {NO_SECTIONS} from '@/shell/settingSections';
import {useSettings} from '@/shell/settings';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {Loading} from '@/ui/Loading';
import {ScrollView} from '@/ui/ScrollView';
import {SelectValue} from '@/ui/SelectValue';
import {useTabButtons} from '@/ui/TabTitle';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {Block} from './Block';
import {CHARTS, Charts} from './Charts';
import {RunMonth} from './calendar/RunMonth';
import {useDays} from './calendar/useDays';
import {CopyProgress, PacePie} from './PacePie';
import {PeriodBar} from './PeriodBar';
import {paceBins} from './paceBins';
import {MODES, type Mode} from './period';
import {seriesOf, summaryText} from './series';
import {isRun, ownPace, yearOf} from './sums';
import {useEfforts} from './useEfforts';
import {usePeriod} from './usePeriod';
import {type Statistics, useStatistics} from './useStatistics';
import {useTrackMap} from './useTrackMap';
import {Weekdays} from './Weekdays';

/** The tab "统计": all stored runs. */
export function StatisticsTab() {
  const navigation = useNavigation();
  const blocks = useSwitches();
  const statistics = useStatistics(undefined, reason => reason === 'init' && blocks.clear());
  useTabButtons({
    back: {
      icon: 'MaterialCommunityIcons/cog-outline',
      label: '设置',
      onPress: () =>
        navigation.navigate('SettingPage', {
          description: '设置开关',
          from: 'MAIN_TAB',
          ...NO_SECTIONS,
          resultSwitch: true,
          resultStatisticsSwitch: true,
        }),
    },
    next: {
      icon: 'MaterialCommunityIcons/reload',
      label: '重新统计',
      onPress: () => raise('REFRESH_CHART', 'init'),
    },
  });
  if (!statistics) return <Loading canTilte={false} />;
  return <StatisticsView statistics={statistics} blocks={blocks} firstMode="月" />;
}

/** The same for the runs that a search has found. */
export function ChartScreen({route: {params}}: ScreenProps<'Chart'>) {
  const {keys, ymd = '月', shoeName} = params;
  const blocks = useSwitches();
  const statistics = useStatistics(keys);
  return (
    <View style={styles.screen}>
      <AppTitle title={shoeName ? `跑鞋使用统计 (${shoeName})` : '检索结果统计'} />
      {statistics ? (
        <StatisticsView statistics={statistics} blocks={blocks} firstMode={ymd} search={{keys, shoeName}} />
      ) : (
        <Loading canTilte={false} />
      )}
    </View>
  );
}

/** Names that are switched off. */
function useSwitches() {
  const [off, setOff] = useState<ReadonlySet<string>>(new Set());
  return {
    off,
    clear: () => setOff(new Set()),
    setOff: (names: Iterable<string>) => setOff(new Set([...off, ...names])),
    flip: (name: string) => {
      const others = [...off].filter(other => other !== name);
      setOff(new Set(others.length < off.size ? others : [...others, name]));
    },
  };
}

type StatisticsViewProps = {
  statistics: Statistics;
  /** Blocks that were closed. */
  blocks: ReturnType<typeof useSwitches>;
  firstMode: Mode;
  search?: {keys: string[]; shoeName?: string};
};

function StatisticsView({statistics, blocks, firstMode, search}: StatisticsViewProps) {
  const navigation = useNavigation();
  const settings = useSettings();
  const {averagePaceMode, paceZone, zone} = settings;
  const {rows, years, bounds} = statistics;
  const period = usePeriod(statistics, firstMode);
  const {mode, month, days} = period;
  const labels = useSwitches();
  const calendar = useDays();
  const {area, isPhotoing, takeScreenShot} = useLongPicture();

  const series = useMemo(
    () => seriesOf(years, {mode, month, days, lastYear: bounds.last.year}),
    [years, mode, month, days, bounds],
  );
  const year = useMemo(() => yearOf(years, month.year), [years, month.year]);
  const shownRows = useMemo(() => {
    const from = {日: '-', 月: monthText(month), 年: String(month.year), ALL: ''}[mode];
    return rows.filter(row => !row.isExcept && row.date.startsWith(from));
  }, [rows, mode, month]);
  const {efforts, progress} = useEfforts(shownRows, rows, averagePaceMode);
  const bins = useMemo(() => (mode === '日' ? [] : paceBins(paceZone, efforts)), [mode, paceZone, efforts]);

  const scope = SCOPES[mode];
  const subTitle = {日: '', 月: ` (${month.year}年${month.month + 1}月)`, 年: ` (${month.year}年)`, ALL: ''}[
    mode
  ];
  const gotoMyPB = () =>
    navigation.navigate('MyPB', {
      description: search?.shoeName ? `跑鞋PB (${search.shoeName})` : search ? '检索结果内的PB' : '我的PB',
      subTitle,
      shoeName: search?.shoeName,
      // All runs are read again there, and what they have reached is kept.
      keys: search || mode !== 'ALL' ? shownRows.map(getKey) : undefined,
    });
  const gotoYearCalendar = () =>
    navigation.navigate('YearCalendar', {curYear: month.year, keys: search && rows.map(getKey)});
  const map = useTrackMap();
  const gotoBigMap = () => {
    const title = {
      日: '我的轨迹',
      月: `${month.year}年${month.month + 1}月的轨迹`,
      年: `${month.year}年的轨迹`,
      ALL: '我的轨迹',
    }[mode];
    // A page of days leads to the tracks of all time.
    const shown = mode === '日' ? rows.filter(({isExcept}) => !isExcept) : shownRows;
    void map.open(`${title}${search?.shoeName ? ` (${search.shoeName})` : ''}`, shown);
  };

  /** Among many days nobody could read them. */
  function hideCrowdedLabels(pageSize: number) {
    if (pageSize > MOST_LABELS || series.ends[1] > MOST_LABELS) labels.setOff(CHARTS);
  }

  const hasPie = bins.some(({km}) => km > 0);
  const hasRuns = series.points.some(({speed}) => speed > 0);
  const {total} = series;
  const summary = mode === '日' ? '' : summaryText(total, settings);

  return (
    <>
      <View style={styles.modes}>
        {mode !== '日' && (
          <RoundButton icon="MaterialCommunityIcons/medal" label={`${scope}PB`} onPress={gotoMyPB} />
        )}
        <View style={styles.screen}>
          <SelectValue buttons={MODES} value={mode} callbackSetValue={period.setMode} />
        </View>
        {mode !== '日' && (
          <RoundButton icon="MaterialCommunityIcons/earth" label={`${scope}轨迹`} onPress={gotoBigMap} />
        )}
      </View>
      <PeriodBar period={period} onYearCalendar={gotoYearCalendar} onPageSize={hideCrowdedLabels} />
      <ScrollView>
        <View ref={area} style={styles.area}>
          {isPhotoing && mode !== '日' && (
            <Text title size={15} style={styles.caption}>
              {
                {
                  月: `${month.year} 年 ${month.month + 1} 月`,
                  年: `${month.year} 年`,
                  ALL: `${bounds.first.year} 年 - ${bounds.last.year} 年`,
                }[mode]
              }
            </Text>
          )}
          {hasPie && (
            <PacePie
              bins={bins}
              byRuns={averagePaceMode}
              summary={summary}
              count={total.count}
              hasPace={settings.pace_result_pie}
              hasHeartRate={settings.heartRate_result_pie}
              isPhotoing={isPhotoing}
              onSettings={() => navigation.navigate('SetPaceZone', {description: '设置饼图的配速区间'})}
            />
          )}
          {progress && !isPhotoing && <CopyProgress {...progress} />}
          {mode === '月' && (
            <Block
              title={`跑历(${year.months[month.month].days.filter(isRun).length} / ${series.ends[1]})`}
              summary={hasPie ? summary : ''}
            >
              <RunMonth year={year} month={month.month + 1} paceOf={ownPace} {...calendar} />
            </Block>
          )}
          <Charts
            mode={mode}
            series={series}
            summary={hasPie ? summary : ''}
            hidden={blocks.off}
            onHide={blocks.flip}
            unlabelled={labels.off}
            onLabels={labels.flip}
            isPhotoing={isPhotoing}
          />
          {mode !== '日' && !blocks.off.has('zone') && total.zoneCountRun.some(seconds => seconds > 0) && (
            <Block title="心率区间" isPhotoing={isPhotoing} onClose={() => blocks.flip('zone')}>
              <RealZone zone={zone} zoneCount={total.zoneCountRun} />
            </Block>
          )}
          {mode === '年' && hasRuns && <Weekdays year={year} hasLabels={!labels.off.has('distance')} />}
        </View>
        {hasRuns ? (
          <View style={styles.buttons}>
            <GradientButton
              icon="FontAwesome/file-image-o"
              label="生成长图"
              width={110}
              height={TOUCH}
              color1={color.zizDetail.btn1}
              onPress={takeScreenShot}
            />
            {mode === '年' && (
              <GradientButton
                icon="FontAwesome/calendar"
                label="年度跑历"
                width={110}
                height={TOUCH}
                color1={color.zizDetail.btn1}
                onPress={gotoYearCalendar}
              />
            )}
            <GradientButton
              icon="FontAwesome/globe"
              label={`${scope}轨迹`}
              width={110}
              height={TOUCH}
              color1={color.zizDetail.btn1}
              onPress={gotoBigMap}
            />
          </View>
        ) : (
          <Text size={13} style={styles.note}>
            {search
              ? '没有满足条件的数据，请返回前画面，确认检索条件以及跑步数据。'
              : '没有跑步数据可以统计，请去跑一跑吧'}
          </Text>
        )}
        <Text size={11} style={styles.note}>
          {search ? SEARCH_HELP : HELP}
        </Text>
      </ScrollView>
      {calendar.popup}
      {map.dialog}
    </>
  );
}

const MOST_LABELS = 10;

/** Whose bests and tracks the buttons open. */
const SCOPES: Record<Mode, string> = {日: '我的', 月: '月度', 年: '年度', ALL: '我的'};

type RoundButtonProps = {icon: IconName; label: string; onPress: () => void};

const RoundButton = ({icon, label, onPress}: RoundButtonProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.round}>
    <Icon name={icon} size={20} color={palette.accent} />
    <Text size={9} style={styles.label}>
      {label}
    </Text>
  </Pressable>
);

const monthText = ({year, month}: {year: number; month: number}) => `${year}-${pad(month + 1)}`;

const HELP = [
  '点击Y轴的中文名字，可以显示/隐藏对应的图形数字',
  '点击日历上的跑者可以跳转到明细',
  '点击日历上的躺平者可以选择交叉训练',
].join('\r\n\r\n');

const SEARCH_HELP = [
  '这里是根据前画面显示的数据来绘制的统计图形。 如果您在前画面，输入的关键字足够好，那么可以满足不同条件下的统计， 比如：所有马拉松比赛的趋势图（时间，配速，心率）。 直观地看出自己的状态变化。',
  '缺省检索范围是：日期，距离，分类，标题，评论',
  '点击Y轴的中文名字，可以显示/隐藏对应的图形数字',
  '点击日历上的跑者可以跳转到明细。',
].join('\r\n\r\n');

const styles = StyleSheet.create({
  screen: {flex: 1},
  modes: {flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.s},
  round: {minWidth: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  label: {color: palette.accent},
  area: {backgroundColor: palette.surface},
  caption: {padding: space.m, textAlign: 'center'},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.s, padding: space.l},
  note: {
    margin: space.m,
    padding: space.m,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.line,
    color: palette.muted,
  },
});
