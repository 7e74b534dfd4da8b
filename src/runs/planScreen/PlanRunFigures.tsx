/*
 * Shows the big clock or figure of the run and what belongs around it. With GPS that is a set of
 * measured figures, without it the next splits of the plan, and on a treadmill the speeds to set.
 * Everything is worked out from the run and the settings at each render; a rest replaces the big
 * figure in all modes.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import {Text} from '@/ui/Text';
import {fittingSize} from '@/ui/textWidth';
import {color, space, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {FittedLine} from '../cells/FittedLine';
import {LoopRuningData} from '../cells/LoopRuningData';
import {metricsOf} from '../cells/metrics';
import {RestClock} from '../cells/RestClock';
import {RuningDataBigTime} from '../cells/RuningData';
import {currentLap, figuresOf, nextLap, type PlanRunState, planLines, restClock} from '../planRun';
import {RunHeartRate} from '../screen/RunHeartRate';

type PlanRunFiguresProps = {
  run: PlanRunState;
  /** Stands at the edge, beside the big figure. */
  controls: ReactNode;
};

/** The clock of the lap or the rest, and what goes with it. */
export function PlanRunFigures({run, controls}: PlanRunFiguresProps) {
  const {gpsMode, isTreadmill, mode, locked, curSecond} = run;
  const config = useSettings();
  const {width} = useWindow();
  const fontSize = useFontSize();
  // Shared by the big slot and the three small ones, so they choose from the same figures and lock
  // together.
  const slot = {items: metricsOf(figuresOf(run, config)), locked, fontSize: fontSize(40)};
  // Two lines at all times, empty if need be, but shown only without GPS and with `m100timeList`
  // on.
  const [first, second] = planLines(run);
  // The rest is asked first, so its clock wins over GPS. The small slots stay below it, and
  // `figuresOf` then gives them the lap just finished.
  return (
    <>
      {!gpsMode && isTreadmill && <TreadmillSpeeds run={run} />}
      <RunHeartRate run={run} />
      <View style={styles.middle}>
        {mode === 'resting' ? (
          <RestClock second={restClock(run)} />
        ) : gpsMode ? (
          <LoopRuningData position="MID" {...slot} />
        ) : (
          <RuningDataBigTime inputData={curSecond} textLabel={'\u00a0'} fontSize={width <= 320 ? 80 : 100} />
        )}
        {controls}
      </View>
      {gpsMode ? (
        <View style={[styles.slots, {height: width <= 320 ? 80 : 131}]}>
          <LoopRuningData position="LEFT" {...slot} />
          <LoopRuningData position="CENTER" {...slot} />
          <LoopRuningData position="RIGHT" {...slot} />
        </View>
      ) : (
        <View style={styles.plan}>
          {config.m100timeList && (
            <>
              <FittedLine size={25} pieces={[{text: first}]} />
              <FittedLine size={25} pieces={[{text: second}]} />
            </>
          )}
        </View>
      )}
    </>
  );
}

/** On a treadmill the runner sets the speed: now, and for the next lap. */
function TreadmillSpeeds({run}: {run: PlanRunState}) {
  // Each side gives a falsy value when its setting is off or there is no such lap, and `Speed`
  // then shows nothing.
  const {currentGroup, nextGroup} = useSettings();
  const now = currentGroup && currentLap(run);
  // Before the start `curNo` is still before the first lap, so the next lap is the first one. Its
  // speed is shown then whatever `nextGroup` says, because the runner has to set the belt.
  const next = (nextGroup || !run.started) && nextLap(run);
  return (
    <View style={styles.speeds}>
      <Speed label="now" lap={now} />
      <Speed label="next" lap={next} />
    </View>
  );
}

function Speed({label, lap}: {label: string; lap: ReturnType<typeof currentLap> | false}) {
  const fontSize = useFontSize();
  // Each speed has half the window less a margin, so two long ones can't run into each other.
  const room = useWindow().width / 2 - space.xl;
  // The font size also serves as the line height, so both shrink together for a long text. The 0
  // is never drawn, as nothing is shown without a lap.
  const size = lap ? fittingSize(lap.pace, fontSize(50), room) : 0;
  // The outer view stays without a lap: `space-between` would otherwise move a lone "next" to the
  // left.
  return (
    <View style={styles.speed}>
      {lap && (
        <>
          <Text size={20} style={styles.speedLabel}>
            {label}
          </Text>
          <Text title style={[styles.speedValue, {fontSize: size, lineHeight: size}]}>
            {lap.pace}
          </Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: {flex: 1},
  slots: {flexDirection: 'row'},
  plan: {minHeight: 70, alignItems: 'center', justifyContent: 'center'},
  speeds: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.l},
  speed: {alignItems: 'center'},
  speedLabel: {color: color.zizRun.font},
  speedValue: {color: 'yellow'},
});
