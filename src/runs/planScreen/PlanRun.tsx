/*
 * Ties a live run to its route: it follows the run's state, turns buttons into presses and moves
 * between the screen, the editor and the result page. The state belongs to `live`; what is drawn
 * here only reads it and sends presses back. Two effects navigate by themselves, one when a lap or
 * rest begins, the other when the run has been stored.
 */
import {useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {rememberGroup} from '@/records/RunDataUtil';
import type {Workout} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {color} from '@/ui/theme';
import {type groupRun, type intervalRun, workoutToEdit} from '../planRun';
import {useBackKeyInRun} from '../screen/useBackKeyInRun';
import {useLiveRun} from '../screen/useLiveRun';
import {toResultPage} from '../toResultPage';
import {PlanRunScreen} from './PlanRunScreen';
import type {PartProps} from './parts';

type PlanRunProps = {
  live: typeof intervalRun | typeof groupRun;
  /** The route that shows it, and the one that changes its workout. */
  screen: 'Interval_Run' | 'ZizSpeedRun_DoPlan';
  editor: 'Interval_Edit' | 'ZizSpeedRun_EditPlan';
  params: Workout;
};

/** A workout, while it is run. */
export function PlanRun({live, screen, editor, params}: PlanRunProps) {
  const navigation = useNavigation<ScreenProps<'Interval_Run'>['navigation']>();
  const run = useLiveRun(live, params);
  const isInFront = useIsFocused();
  useBackKeyInRun(run?.started ?? false);

  // A runner who looks at the plan when the next lap begins must see that lap.
  useEffect(() => {
    // Focus is left out of the dependencies on purpose: with it, opening the editor would at once
    // lead back here. Only a new start time of a lap or rest does that.
    if (run?.started && !isInFront) navigation.popTo(screen, params);
  }, [run?.clickTimeMilliSecond]);

  useEffect(() => {
    if (!run?.isStored) return;
    // A run without a group has no pace to remember and goes straight to its result.
    if (run.group) rememberGroup(run.group.paceMode, run.group.paceData.colorNameE);
    toResultPage(navigation, live);
  }, [run?.isStored]);

  // Until the first state arrives there is only the background. The hooks above must run all the
  // same, hence the `?.` in them.
  if (!run) return <View style={styles.screen} />;
  const press: PartProps['press'] = button => () => live.press({button});
  const edit = () =>
    navigation.push(editor, {
      ...workoutToEdit(run),
      timeMode: params.timeMode,
      // The editor changes nothing itself: the new plan comes back as a press, like any button.
      callbackModifyPlanlist: (planList, _, paceData) => live.press({button: 'edit', planList, paceData}),
    });
  return (
    <PlanRunScreen
      run={run}
      press={press}
      onEdit={edit}
      onDetails={isFromMap => toResultPage(navigation, live, isFromMap)}
      setView={view => live.press({button: 'view', view})}
    />
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: color.zizRun.bg}});
