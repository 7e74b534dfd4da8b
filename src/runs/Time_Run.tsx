/*
 * Shows the free run in one of three forms, from the state that useLiveRun gives: the countdown,
 * the figures or the map. Their conditions exclude one another, and the countdown goes before the
 * other two. Touches leave through timeRun.press, and the components here hold no state of the run
 * themselves. Once the run is stored, the result page opens without a touch.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {color, space} from '@/ui/theme';
import {LoopRuningData} from './cells/LoopRuningData';
import {mapRows} from './cells/mapRows';
import {metricsOf} from './cells/metrics';
import {RestClock} from './cells/RestClock';
import type {RunView} from './engine';
import {CountDown} from './screen/CountDown';
import {ImportantSettings} from './screen/ImportantSettings';
import {MapLayout} from './screen/MapLayout';
import {RunHeartRate} from './screen/RunHeartRate';
import {RunTitle} from './screen/RunTitle';
import {useBackKeyInRun} from './screen/useBackKeyInRun';
import {useLiveRun} from './screen/useLiveRun';
import {useMapProvider} from './screen/useMapProvider';
import {press, TimeRunButtons} from './TimeRunButtons';
import {TimeRunLapCount} from './TimeRunLapCount';
import {type TimeRunState, timeRun} from './timeRun';
import {figuresOf, figuresOnMap} from './timeRun/view';
import {toResultPage} from './toResultPage';

/**
 * Takes only the members to change, as in {showMap: true}.
 */
const setView = (view: Partial<RunView>) => timeRun.press({button: 'view', view});

const SETTINGS = {noPlanRunSwitch: true, height: 550};

/** The free run, while it is run. */
export function Time_Run({navigation, route: {params}}: ScreenProps<'Time_Run'>) {
  // There may be no run yet. Hooks must be called on every render all the same, so the ones below
  // get a stand-by value, such as distance 0 or not started, and the check for a run waits until
  // the JSX.
  const run = useLiveRun(timeRun, params);
  const settings = useSettings();
  const provider = useMapProvider(run, run?.distanceGPS ?? 0);
  const openDetails = (isFromMap?: boolean) => toResultPage(navigation, timeRun, isFromMap);
  useBackKeyInRun(run?.started ?? false);

  // Depends on isStored alone, so later changes of the run don't open the page again.
  useEffect(() => {
    if (run?.isStored) openDetails();
  }, [run?.isStored]);

  // The map rows get curSecond only while resting, otherwise null. ImportantSettings stands
  // outside the three forms and goes by started alone, so it can appear along with any of them
  // until the run starts.
  return (
    <View style={styles.screen}>
      {run?.countDowning && <CountDown second={run.countDown} />}
      {run && !run.countDowning && !run.showMap && <Figures run={run} onDetails={() => openDetails()} />}
      {run && !run.countDowning && run.showMap && (
        <MapLayout
          run={run}
          settings={SETTINGS}
          provider={provider}
          naviPolylines={run.naviPolylines}
          nextWayPoint={run.guidance.nextWayPoint}
          rows={mapRows(figuresOnMap(run, settings), run, run.mode === 'resting' ? run.curSecond : null)}
          buttons={<TimeRunButtons run={run} />}
          onLock={press('lock')}
          onDetails={() => openDetails(true)}
          setView={setView}
        />
      )}
      {run && !run.started && <ImportantSettings message={run.message} />}
    </View>
  );
}

function Figures({run, onDetails}: {run: TimeRunState; onDetails: () => void}) {
  const {locked, mode, curSecond} = run;
  const settings = useSettings();
  // One set of items serves all the places below; only position differs between them.
  const slot = {items: metricsOf(figuresOf(run, settings)), locked};
  // While resting, RestClock takes the MID place, and the row of three below it stays.
  return (
    <View style={[styles.screen, styles.figures]}>
      <RunTitle
        run={run}
        settings={SETTINGS}
        onLock={press('lock')}
        onDetails={onDetails}
        onMap={() => setView({showMap: true})}
      />
      <RunHeartRate run={run} />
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
  figures: {paddingBottom: space.m},
  middle: {flex: 1},
  row: {flexDirection: 'row', height: 100},
});
