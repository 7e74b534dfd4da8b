import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {color, space} from '@/ui/theme';
import {LoopRuningData} from './cells/LoopRuningData';
import {metricsOf} from './cells/metrics';
import {RestClock} from './cells/RestClock';
import {CountDown} from './screen/CountDown';
import {ImportantSettings} from './screen/ImportantSettings';
import {RunTitle} from './screen/RunTitle';
import {useBackKeyInRun} from './screen/useBackKeyInRun';
import {useLiveRun} from './screen/useLiveRun';
import {press, TimeRunButtons} from './TimeRunButtons';
import {TimeRunLapCount} from './TimeRunLapCount';
import {type TimeRunState, timeRun} from './timeRun';
import {figuresOf} from './timeRun/view';
import {toResultPage} from './toResultPage';

/** The free run, while it is run. */
export function Time_Run({navigation, route: {params}}: ScreenProps<'Time_Run'>) {
  const run = useLiveRun(timeRun, params);
  const openDetails = () => toResultPage(navigation, timeRun);
  useBackKeyInRun(run?.started ?? false);

  useEffect(() => {
    if (run?.isStored) openDetails();
  }, [run?.isStored]);

  return (
    <View style={styles.screen}>
      {run?.countDowning && <CountDown second={run.countDown} />}
      {run && !run.countDowning && <Figures run={run} onDetails={openDetails} />}
      {run && !run.started && <ImportantSettings message={run.message} />}
    </View>
  );
}

function Figures({run, onDetails}: {run: TimeRunState; onDetails: () => void}) {
  const {locked, mode, curSecond} = run;
  const {bottom} = useSafeAreaInsets();
  const settings = useSettings();
  const slot = {items: metricsOf(figuresOf(run, settings)), locked};
  return (
    <View style={[styles.screen, {paddingBottom: Math.max(space.m, bottom)}]}>
      <RunTitle run={run} onLock={press('lock')} onDetails={onDetails} />
      <View style={styles.middle}>
        {mode === 'resting' ? <RestClock second={curSecond} /> : <LoopRuningData position="MID" {...slot} />}
      </View>
      <View style={styles.row}>
        <LoopRuningData position="LEFT" {...slot} />
        <LoopRuningData position="CENTER" {...slot} />
        <LoopRuningData position="RIGHT" {...slot} />
      </View>
      <TimeRunButtons run={run} />
      <TimeRunLapCount run={run} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.zizRun.bg},
  middle: {flex: 1},
  row: {flexDirection: 'row', height: 100},
});
