import {CommonActions, useNavigation} from '@react-navigation/native';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {planDays, savedWorkouts} from '@/records/lists';
import {GetTrackDetailJson, getDefaultColorName} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import {useStoredList} from '@/shell/storedList';
import {useToday} from '@/shell/useToday';
import type {GenericPlan} from '@/types/catalog';
import type {PlanDay} from '@/types/plan';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {closeSwipedRow} from '@/ui/SwipeRow';
import {Tabs} from '@/ui/Tabs';
import {palette} from '@/ui/theme';
import {Calendar_List} from './Calendar_List';
import type {Target} from './courses';
import {OneWeek} from './OneWeek';
import {isFreeDay, openDay, openWorkout} from './openPlan';
import {deletePlanDays} from './planCopies';
import {changePlan2Week, type PlanWeekDay} from './planWeeks';
import {loadSample} from './savedWorkouts';
import {WeekList} from './WeekList';
import {WorkoutList} from './WorkoutList';

const HELP = `
[周间计划]
点击：选择计划
长按：删除计划

[月间计划]
点击：选择计划
长按：删除计划

[泛用计划]
点击：选择计划
左滑：删除计划
长按：拖动排序

[编辑计划]可保存至此
[跑步路线]可加入至此
`;

/** Every runner gets the samples once, and only what is stored counts. */
async function addSamples() {
  if (GlobalState.config.Default_Plan_List || savedWorkouts.state() !== 'read') return;
  if ((await loadSample()) === 0) await saveSettings({Default_Plan_List: true});
}

/** The runner's own plans: by week, by month, and without a date. */
export function MyPlan() {
  const [isLoading, setIsLoading] = useState(true);
  const {rows: days} = useStoredList(planDays);
  const {open, openPlan} = useOpening();

  useEffect(() => {
    Promise.all([planDays.load(), savedWorkouts.load()])
      .then(addSamples)
      .finally(() => setIsLoading(false));
  }, []);

  const askToDelete = useCallback(
    ({day}: PlanDay) =>
      showMessage(`\n\n要删除 ${day} 的计划么？\n\n`, [
        {text: 'No 再想想', style: 'cancel'},
        {text: 'Yes 确定', style: 'destructive', onPress: () => deletePlanDays(day)},
      ]),
    [],
  );
  const openSaved = useCallback((workout: GenericPlan) => {
    closeSwipedRow();
    open(openWorkout(workout, savedWorkouts.rows().indexOf(workout), getDefaultColorName));
  }, []);

  if (isLoading) return <Loading />;
  return (
    <View style={styles.screen}>
      <AppTitle
        title="我的计划"
        next2={{icon: 'Entypo/help', label: '帮助', onPress: () => showMessage(HELP)}}
        next={{
          icon: 'Entypo/plus',
          label: '新建计划',
          onPress: () => open({name: 'RunCourse', params: {from: 'CREATE_MY_PLAN'}}),
        }}
      />
      <Tabs
        tabs={[
          {title: '周间计划', page: <Weeks days={days} onOpen={openPlan} onDelete={askToDelete} />},
          {
            title: '月间计划',
            page: (
              <Calendar_List
                dayList={days}
                isMine
                isDesc
                isShowMemo
                isHideExtraDays
                isOnlyShowFutrue={false}
                canShowEmptyCurMonth
                onPress={openPlan}
                onLongPress={day => day.kind && askToDelete(day)}
              />
            ),
          },
          {title: '泛用计划', page: <WorkoutList onOpen={openSaved} />},
        ]}
      />
    </View>
  );
}

/** Opens what a touched plan leads to. */
function useOpening() {
  const navigation = useNavigation();

  function open({name, params}: Target) {
    navigation.dispatch(CommonActions.navigate(name, params));
  }

  async function openRoute({trackKey = '', day, kind}: PlanDay) {
    const {key, ...route} = await GetTrackDetailJson(trackKey);
    if (key === undefined || !route.name) {
      showMessage('\n\n路线不存在，请长按删除计划\n\n或者重新添加路线到我的计划\n\n');
      return;
    }
    const params = {from: 'CLICK_MY_PLAN' as const, ...route, key, planDay: day, planKind: kind};
    open({name: 'Track_Detail', params});
  }

  function openPlan(day: PlanDay) {
    const step = openDay(day, {today: getSysDate(), groupOf: getDefaultColorName});
    if (!step) return;
    if ('say' in step) showMessage(step.say);
    else if ('route' in step) openRoute(step.route);
    else open(step.open);
  }

  return {open, openPlan};
}

type WeeksProps = {
  days: readonly PlanDay[];
  onOpen: (day: PlanDay) => void;
  onDelete: (day: PlanDay) => void;
};

function Weeks({days, onOpen, onDelete}: WeeksProps) {
  const today = useToday();
  const weeks = useMemo(() => changePlan2Week(days, today), [days, today]);
  const open = ({plan}: PlanWeekDay) => onOpen(plan);
  const remove = ({plan}: PlanWeekDay) => !isFreeDay(plan) && onDelete(plan);
  return (
    <WeekList
      weeks={weeks}
      renderWeek={week => <OneWeek week={week} isVIP isMine onPress={open} onLongPress={remove} />}
    />
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: palette.page}});
