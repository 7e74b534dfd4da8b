/*
 * Shows an interval workout from the state that useLiveRun gives, and sends what is touched back
 * through intervalRun.press. Two effects navigate without a touch: one returns to this screen when
 * a lap begins, the other opens the result page once the run is stored. Editing happens on a
 * pushed screen, which hands its plan back through a callback.
 */
import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/types/routes';
import {color} from '@/ui/theme';
import {intervalRun, workoutToEdit} from './planRun';
import {PlanRunScreen} from './planScreen/PlanRunScreen';
import type {PartProps} from './planScreen/parts';
import {useBackKeyInRun} from './screen/useBackKeyInRun';
import {useLiveRun} from './screen/useLiveRun';
import {toResultPage} from './toResultPage';

const press: PartProps['press'] = button => () => intervalRun.press({button});

/** An interval workout, while it is run. */
export function Interval_Run({navigation, route: {params}}: ScreenProps<'Interval_Run'>) {
  const run = useLiveRun(intervalRun, params);
  const isInFront = useIsFocused();
  useBackKeyInRun(run?.started ?? false);

  // A runner who looks at the plan when the next lap begins must see that lap.
  useEffect(() => {
    // isInFront is left out of the dependencies on purpose: with it, merely opening another screen
    // during the run would send the runner straight back.
    if (run?.started && !isInFront) navigation.popTo('Interval_Run', params);
  }, [run?.clickTimeMilliSecond]);

  useEffect(() => {
    if (run?.isStored) toResultPage(navigation, intervalRun);
  }, [run?.isStored]);

  if (!run) return <View style={styles.screen} />;
  const edit = () =>
    navigation.push('Interval_Edit', {
      ...workoutToEdit(run),
      timeMode: params.timeMode,
      callbackModifyPlanlist: planList => intervalRun.press({button: 'edit', planList}),
    });
  return (
    <PlanRunScreen
      run={run}
      press={press}
      onEdit={edit}
      onDetails={isFromMap => toResultPage(navigation, intervalRun, isFromMap)}
      setView={view => intervalRun.press({button: 'view', view})}
    />
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: color.zizRun.bg}});
