/*
 * Shows the running group's events by week, opens one as a workout or leads to signing up, and
 * gives access to attendance. `useEvents` first reads what the phone keeps, then asks the cloud if
 * its date is newer than the one last taken over. Older events are fetched when the end of the
 * list is reached. They are a state of their own, joined to the document only for display, so
 * paging doesn't change what is stored.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {explain, hasCloud, hasFailed, seesAttendance} from '@/cloud';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {SERVER_BMOB_AT_START} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import type {EventRecord, PlanDocument} from '@/types/catalog';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {RefreshControl} from '@/ui/RefreshControl';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {DownloadButton} from '../DownloadButton';
import {Note} from '../Note';
import {OneWeek} from '../OneWeek';
import {openEvent, toEntry} from '../openDownloaded';
import {groupWeeks} from '../planWeeks';
import {WeekList} from '../WeekList';
import {keepEvents, readEvents} from './events';

const NONE = '没有训练计划。\n\n速度能激励所有跑者。\n无论速度如何，真正的跑者始终追求更快，更强。';

/** What the running group trains together. */
export function SelectPlan() {
  const navigation = useNavigation();
  const {document, older, isLoading, refresh, readOlder} = useEvents();
  // Both lists go into one grouping, since a week may begin in one and end in the other.
  const weeks = useMemo(
    () => groupWeeks([...(document?.plans ?? []), ...older]).filter(({commit}) => commit),
    [document, older],
  );

  function open(event: EventRecord) {
    const params = openEvent(event);
    if (!params) return;
    // Only a hint, the event opens all the same. Comparing the beginning lets a time of day follow
    // the date; an event without a start time gets the hint too.
    if (!event.startTime?.startsWith(getSysDate())) showMessage('\r\n注意：不是今天的计划\r\n');
    // The editing screen receives `signUp`, so signing up from there takes the same path as from
    // the list.
    navigation.navigate('ZizSpeedRun_EditPlan', {...params, callbackEntry: ({plan}) => signUp(plan)});
  }

  function signUp(event: EventRecord) {
    if (event.kind === '黑练日') {
      showMessage('\r\n自己黑练，不用报名\r\n');
      return;
    }
    // `isMan` can be false and still be an answer, so it is compared with undefined below.
    const {nickName, isMan} = GlobalState.config;
    const data = toEntry(event);
    // Members sign up under a name, and first give one.
    if (nickName && isMan !== undefined) navigation.navigate('Entry', data);
    else navigation.navigate('MyInfo', {from: 'GOTO_ENTRY', data});
  }

  function showAttendance() {
    const {config} = GlobalState;
    if (seesAttendance(config)) navigation.navigate('EntryStatistics');
    else {
      // First and last month are the same, so others see only their own attendance in the current
      // month.
      const [year, month] = getSysDate().split('-');
      const own = {userId: config.deviceId_init, userName: config.nickName};
      navigation.navigate('UserActiveList', {...own, year, month1: month, month2: month});
    }
  }

  // Has to stay below the hooks, which must run in the same order on every render.
  if (!document) return <Loading />;
  // The lowest event number on the screen. Above 1 there are older events to ask for.
  const first = older.at(-1)?.no ?? document.min;
  return (
    <View style={styles.screen}>
      <AppTitle
        title="黑练计划"
        next2={{icon: 'MaterialCommunityIcons/chart-bar', label: '出勤统计', onPress: showAttendance}}
        next={{
          icon: 'MaterialCommunityIcons/account',
          label: '我的信息',
          onPress: () => navigation.navigate('MyInfo'),
        }}
      />
      {!hasCloud && <Note text="没有连接云端，显示的是手机里的计划" />}
      <WeekList
        opensAtTop
        weeks={weeks}
        renderWeek={week => (
          <OneWeek week={week} isVIP onPress={({plan}) => open(plan)} onSignUp={({plan}) => signUp(plan)} />
        )}
        refreshControl={
          <RefreshControl
            refreshing={isLoading}
            title={`刷新中......${document.updateDate}`}
            onRefresh={refresh}
          />
        }
        onEndReached={weeks.length > 0 && first > 1 ? readOlder : undefined}
        footer={
          <View style={styles.footer}>
            {weeks.length === 0 && <Note text={NONE} />}
            {document.plans.length > 1 && <Footer isEnd={first <= 1} />}
          </View>
        }
      />
      {hasCloud && <DownloadButton disabled={isLoading} onPress={refresh} />}
    </View>
  );
}

/** The own server has the newest events only, and no end to reach. */
const Footer = ({isEnd}: {isEnd: boolean}) =>
  (isEnd || SERVER_BMOB_AT_START) && (
    <Text size={12} style={styles.end}>
      {isEnd ? '---咱也是有底线的---' : '---上拉加载更多---'}
    </Text>
  );

/** The events on this phone, the newest from the cloud, and older ones that are shown but not kept. */
function useEvents() {
  const {groupPlans} = useCloud();
  const [document, setDocument] = useState<PlanDocument>();
  const [older, setOlder] = useState<EventRecord[]>([]);
  const [isLoading, setIsLoading] = useState(false);

  /** Answers whether the newest events are here now. */
  async function fetchNewest(): Promise<boolean> {
    setIsLoading(true);
    // The text tells whether events were ever read or kept. Without it 0 is sent, not the number
    // of the preset document. `keepEvents` sets the text too, or the next refresh would start from
    // 0 again.
    const answer = await groupPlans.GetPlanListTop(
      GlobalState.storageVipPlanStr ? GlobalState.storageVipPlanJson.max : 0,
    );
    setIsLoading(false);
    if (hasFailed(answer)) showMessage(`\r\n${explain(answer)}\r\n`);
    if (answer.is !== 'found') return false;
    const {plans, updateDate} = answer.value;
    if (plans.length === 0) {
      // Nothing newer is a success as well: the shown date moves on, but the stored document isn't
      // written.
      setDocument(shown => shown && {...shown, updateDate});
      return true;
    }
    const kept = await keepEvents(answer.value);
    // Events that couldn't be stored count as not fetched, so `open` leaves the saved date alone
    // and asks again next time.
    if (!kept) return false;
    setDocument(kept);
    // Older pages may no longer connect. If 10 to 5 were kept and 18 to 12 arrive, the document
    // now ends at 12, while the pages began at 4. Paging starts again from the new `min`.
    setOlder([]);
    return true;
  }

  async function refresh() {
    if (await fetchNewest()) showMessage('\r\nOK');
  }

  async function readOlder() {
    // Without the check of `isLoading`, reaching the end twice could append the same page twice.
    if (isLoading || !document || !SERVER_BMOB_AT_START || !hasCloud) return;
    setIsLoading(true);
    const answer = await groupPlans.GetPlanListBottom(older.at(-1)?.no ?? document.min);
    setIsLoading(false);
    // New pages go to the end, because the next request counts on from the last event. A failure
    // leaves the list as it is, without a message.
    if (answer.is === 'found') setOlder([...older, ...answer.value.plans]);
  }

  async function open() {
    // If reading fails, the document in memory is shown, so the screen doesn't stay on loading.
    setDocument(await readEvents().catch(() => GlobalState.storageVipPlanJson));
    const {vipPlanDate: newest = ''} = GlobalState;
    const known = GlobalState.config.vipPlanDate;
    // Dates are compared as text. A phone that has no date yet asks in any case.
    if (!hasCloud || (known && known >= newest)) return;
    if (!(await fetchNewest())) return;
    // Saved only after success; otherwise a failed fetch would pass for taken over and the next
    // opening would skip the cloud.
    await saveSettings({vipPlanDate: newest});
    showMessage('\r\n已刷新\r\n');
  }
  // `void` discards the promise, since an effect may return only a cleanup function.
  useEffect(() => void open(), []);

  return {document, older, isLoading, refresh, readOlder};
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  footer: {paddingBottom: 150},
  end: {padding: space.l, textAlign: 'center', color: palette.muted},
});
