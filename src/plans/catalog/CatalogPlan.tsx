import {useNavigation} from '@react-navigation/native';
import {useEffect, useMemo, useRef, useState} from 'react';
import {ActivityIndicator, type FlatList, StyleSheet, View} from 'react-native';
import {explain, hasCloud, hasFailed} from '@/cloud';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {GetPlanList, SetPLanList} from '@/shell/LocalStore';
import {saveSettings, useSettings} from '@/shell/settings';
import {useToday} from '@/shell/useToday';
import type {CatalogDay, CatalogTab} from '@/types/catalog';
import {CheckBox} from '@/ui/CheckBox';
import {RefreshControl} from '@/ui/RefreshControl';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {Calendar_List} from '../Calendar_List';
import {DownloadButton} from '../DownloadButton';
import {Note} from '../Note';
import {OneWeek} from '../OneWeek';
import {OneWeek_V2} from '../OneWeek_V2';
import {openCatalogDay} from '../openDownloaded';
import {catalogWeeks, type PlanWeekDay} from '../planWeeks';
import type {ShownDay} from '../shownDay';
import {WeekList} from '../WeekList';
import {MoveBox} from './MoveBox';
import {type Anchor, movedPlan} from './movePlan';
import {isCurrentPlan} from './tabs';

const NO_DAYS =
  '没有取到计划，可能是\n(1) 计划还没有更新，请联系作者or稍候再试\n(2) 网络连接失败，请检查网络';
const ONLY_FUTURE = '只显示本周、本月以后的计划';

type CatalogPlanProps = {
  tab: CatalogTab;
  /** Weeks as cards, not as lines or calendars. */
  isBig: boolean;
  /** Keeps the moved days and shows them; answers whether that has worked. */
  onMove: (days: CatalogDay[]) => Promise<boolean>;
};

/** One plan of the catalogue. The current one is downloaded again and again; the others are moved to the runner's race. */
export function CatalogPlan({tab, isBig, onMove}: CatalogPlanProps) {
  const {planId = '', isReStart = false} = tab;
  const isCurrent = isCurrentPlan(tab);
  const hasDates = isCurrent || isReStart;
  const {plan_isShowMemo: isShowMemo = true, plan_isOnlyShowFutrue: isOnlyShowFutrue = true} = useSettings();
  const {days, isLoading, download} = useDays(planId, isCurrent);
  const open = useOpening();
  const list = useRef<FlatList>(null);
  const today = useToday();
  const from = isReStart && isOnlyShowFutrue ? today : '';
  const weeks = useMemo(() => catalogWeeks(days, from), [days, from]);

  function move(anchor: Anchor, date: string) {
    const moved = movedPlan(days, anchor, date, getSysDate());
    if (moved) void onMove(moved);
    else showMessage('\r\n请输入正确的日期\n比赛日不可是过去的日期\n');
  }

  /** What is switched stands at the end, and stays in sight there. */
  function change(changes: Parameters<typeof saveSettings>[0]) {
    void saveSettings(changes);
    if (!isCurrent) setTimeout(() => list.current?.scrollToEnd({animated: false}), 50);
  }

  if (isLoading && days.length === 0) return <ActivityIndicator size="large" style={styles.loading} />;

  const hasSwitches = isCurrent ? !isBig : isReStart;
  const footer = (
    <View style={styles.footer}>
      {days.length === 0 && <Note text={NO_DAYS} />}
      {days.length > 0 && weeks.length === 0 && (
        <Text size={13} style={styles.past}>
          {`一切已经成为历史，请重置计划日期\n或者关闭"${ONLY_FUTURE}"`}
        </Text>
      )}
      {days.length > 0 && hasSwitches && (
        <View style={styles.switches}>
          <CheckBox
            label="日历上，显示计划的详细内容"
            checked={isShowMemo}
            onPress={checked => change({plan_isShowMemo: checked})}
          />
          <CheckBox
            label={ONLY_FUTURE}
            checked={isOnlyShowFutrue}
            onPress={checked => change({plan_isOnlyShowFutrue: checked})}
          />
        </View>
      )}
      {!isCurrent && <MoveBox onMove={move} />}
    </View>
  );
  const parts = {
    list,
    footer,
    ...(isCurrent && {refreshControl: <RefreshControl refreshing={isLoading} onRefresh={download} />}),
  };
  const openSlot = ({plan}: PlanWeekDay<CatalogDay>) => open(plan);

  return (
    <View style={styles.plan}>
      {!hasCloud && <Note text="没有连接云端，显示的是手机里的计划" />}
      {isBig || !hasDates ? (
        <WeekList
          {...parts}
          weeks={weeks}
          opensAtTop={!hasDates}
          header={isBig ? undefined : <Weekdays />}
          renderWeek={(week, place) =>
            isBig ? (
              <OneWeek
                week={week}
                isVIP={false}
                canShowDate={hasDates}
                weekLabel={`Week ${place + 1}`}
                onPress={openSlot}
              />
            ) : (
              <OneWeek_V2 week={week} isVIP={false} weekNo={place + 1} onPress={openSlot} />
            )
          }
        />
      ) : (
        <Calendar_List
          {...parts}
          dayList={days}
          isDesc={isCurrent}
          isShowMemo={isShowMemo}
          isOnlyShowFutrue={isOnlyShowFutrue}
          isHideExtraDays={!isCurrent}
          canShowEmptyCurMonth={false}
          onPress={open}
        />
      )}
      {isCurrent && hasCloud && <DownloadButton disabled={isLoading} onPress={download} />}
    </View>
  );
}

/** The days of a plan as this phone has them. */
function useDays(planId: string, isCurrent: boolean) {
  const {catalog} = useCloud();
  const [days, setDays] = useState<CatalogDay[]>([]);
  const [isLoading, setIsLoading] = useState(true);

  async function download() {
    setIsLoading(true);
    const answer = await catalog.GetPlanList(planId, isCurrent);
    setIsLoading(false);
    if (hasFailed(answer)) showMessage(explain(answer));
    if (answer.is !== 'found' || answer.value.length === 0) return;
    setDays(answer.value);
    await SetPLanList(planId, answer.value);
  }

  async function open() {
    const cached = await GetPlanList(planId).catch(() => undefined);
    setDays(cached ?? []);
    const newest = cached?.[0]?.day ?? '';
    const isStale = isCurrent && cached && cached.length > 1 && newest !== '' && newest < getSysDate();
    if (cached && hasCloud && (cached.length === 0 || isStale)) await download();
    else setIsLoading(false);
  }
  useEffect(() => void open(), []);

  return {days, isLoading, download};
}

function useOpening() {
  const navigation = useNavigation();
  return (day: ShownDay) => {
    const step = openCatalogDay(day);
    if (!step) return;
    if ('say' in step) showMessage(step.say);
    else navigation.navigate('ZizSpeedRun_EditPlan', step.open);
  };
}

const Weekdays = () => (
  <View style={styles.weekdays}>
    {Array.from('周一二三四五六日').map((name, column) => (
      <Text key={name} size={11} style={[styles.weekday, column === 0 && styles.total]}>
        {name}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  plan: {flex: 1},
  loading: {flex: 1},
  footer: {paddingBottom: 100},
  past: {margin: space.l, textAlign: 'center', lineHeight: 22, color: palette.alarm},
  switches: {
    margin: space.m,
    padding: space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  weekdays: {flexDirection: 'row', paddingVertical: space.xs},
  weekday: {flex: 1, textAlign: 'center', color: palette.muted},
  total: {flex: 0.9},
});
