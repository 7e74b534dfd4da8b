import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {color, space} from '@/ui/theme';
import {CountDown} from '../screen/CountDown';
import {ImportantSettings} from '../screen/ImportantSettings';
import {RunTitle} from '../screen/RunTitle';
import {ModeRow} from './ModeRow';
import {CurrentLapLine, NextLapLine, ProgressLine} from './PlanLines';
import {PlanRunButtons} from './PlanRunButtons';
import {PlanRunFigures} from './PlanRunFigures';
import type {PartProps} from './parts';
import {RunningControls} from './RunningControls';
import {StepQuestion} from './StepQuestion';

type PlanRunScreenProps = PartProps & {
  /** Opens the workout in its editor, and the details of the run so far. */
  onEdit: () => void;
  onDetails: () => void;
};

/** Leads a runner through a workout. */
export function PlanRunScreen({run, press, onEdit, onDetails}: PlanRunScreenProps) {
  const {bottom} = useSafeAreaInsets();
  const {started, locked, stoped, countDowning, countDown, message} = run;
  if (countDowning) return <CountDown second={countDown} />;
  const part = {run, press};
  return (
    <View style={[styles.screen, {paddingBottom: Math.max(space.s, bottom)}]}>
      <RunTitle run={run} onLock={press('lock')} onDetails={onDetails} />
      <PlanRunFigures
        run={run}
        controls={started && !locked && !stoped && <RunningControls {...part} onEdit={onEdit} />}
      />
      <CurrentLapLine {...part} />
      <PlanRunButtons {...part} />
      {!started && <ModeRow {...part} />}
      <ProgressLine {...part} />
      <NextLapLine {...part} />
      <StepQuestion {...part} />
      {!started && <ImportantSettings key={message} message={message} />}
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: color.zizRun.bg}});
