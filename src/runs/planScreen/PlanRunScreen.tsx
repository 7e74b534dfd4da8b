/*
 * Lays out a workout under way in one of three forms: the count down, the map, or the plain screen
 * with figures, plan lines and buttons. The count down comes first, then the map if it is wanted
 * and GPS is on. Both lasting forms get the same run and the same presses, and each puts
 * `StepQuestion` last. Nothing is stored here, so every change comes from a new `run`.
 */
import {StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import {color, space} from '@/ui/theme';
import {mapRows} from '../cells/mapRows';
import type {RunView} from '../engine';
import {figuresOf, type PlanRunState, restClock} from '../planRun';
import {CountDown} from '../screen/CountDown';
import {ImportantSettings} from '../screen/ImportantSettings';
import {MapLayout} from '../screen/MapLayout';
import {RunTitle} from '../screen/RunTitle';
import {useMapProvider} from '../screen/useMapProvider';
import type {SettingsInRun} from '../screen/useSettingsInRun';
import {ModeRow} from './ModeRow';
import {CurrentLapLine, NextLapLine, ProgressLine} from './PlanLines';
import {PlanRunButtons} from './PlanRunButtons';
import {PlanRunFigures} from './PlanRunFigures';
import type {PartProps} from './parts';
import {RunningControls} from './RunningControls';
import {StepQuestion} from './StepQuestion';

/** What can't happen in this kind of run has no row. */
const settingsInRun = ({gpsMode, isTreadmill}: PlanRunState): SettingsInRun => ({
  planRunSwitch: true,
  planRun_gpsMode: gpsMode,
  planRun_treadMillMode: isTreadmill,
  height: gpsMode ? 480 : isTreadmill ? 510 : 410,
});

type PlanRunScreenProps = PartProps & {
  /** Opens the workout in its editor, and the details of the run so far. */
  onEdit: () => void;
  /**
   * Tells the map's details button from the title's. Both are wrapped in functions, so no argument
   * of theirs is taken for the flag.
   */
  onDetails: (isFromMap?: boolean) => void;
  setView: (view: Partial<RunView>) => void;
};

/** Leads a runner through a workout. */
export function PlanRunScreen({run, press, onEdit, onDetails, setView}: PlanRunScreenProps) {
  const settings = useSettings();
  // A hook, so it has to stand above the return for the count down; below it, React would see
  // fewer hooks while counting.
  const provider = useMapProvider(run, figuresOf(run, settings).distance);
  const {started, locked, stoped, countDowning, countDown, message} = run;
  // Also in the middle of a run, before a rest ends: the buttons are gone until the next lap
  // begins.
  if (countDowning) return <CountDown second={countDown} />;
  const part = {run, press};
  // GPS is asked before the treadmill, so with both set the height is 480 and not 510.
  const settingsHere = settingsInRun(run);
  // Both are needed: if GPS is switched off while the map is open, the plain screen returns even
  // with `showMap` still set. The map's rows get the rest clock only in a rest, otherwise null.
  if (run.showMap && run.gpsMode) {
    return (
      <>
        <MapLayout
          run={run}
          settings={settingsHere}
          provider={provider}
          naviPolylines={run.naviPolylines}
          rows={mapRows(figuresOf(run, settings), run, run.mode === 'resting' ? restClock(run) : null)}
          buttons={<PlanRunButtons {...part} />}
          onLock={press('lock')}
          onDetails={() => onDetails(true)}
          setView={setView}
        />
        <StepQuestion {...part} />
      </>
    );
  }
  // Before the start `ModeRow` offers the choice of GPS; after it `RunningControls` does, except
  // while locked or stopped. The key on `ImportantSettings` builds it anew for each message, so
  // nothing it keeps outlives the old one.
  return (
    <View style={styles.screen}>
      <RunTitle
        run={run}
        settings={settingsHere}
        onLock={press('lock')}
        onDetails={() => onDetails()}
        onMap={run.gpsMode ? () => setView({showMap: true}) : undefined}
      />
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

const styles = StyleSheet.create({
  screen: {flex: 1, paddingBottom: space.s, backgroundColor: color.zizRun.bg},
});
