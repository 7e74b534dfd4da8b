import {ToPaceFormat} from '@/shell/CommonUtil';
import {AppTitle} from '@/ui/AppTitle';
import {color} from '@/ui/theme';
import type {LiveState} from '../liveState';
import {type SettingsInRun, useSettingsInRun} from './useSettingsInRun';

type RunTitleProps = {
  run: LiveState;
  settings: SettingsInRun;
  onLock: () => void;
  /** Opens the details of the run so far. */
  onDetails: () => void;
  /** Absent where the run isn't located. */
  onMap?: () => void;
};

/** Rests included. Whole seconds that were cut off would skip one now and then, as ticks aren't quite punctual. */
const secondsSinceStart = ({startTimeMilliSecond, clickTimeMilliSecond, curSecond}: LiveState) =>
  startTimeMilliSecond === null ? 0 : (clickTimeMilliSecond - startTimeMilliSecond) / 1000 + curSecond;

/** The bar on top of a run: its clock, and what a locked screen hides. */
export function RunTitle({run, settings, onLock, onDetails, onMap}: RunTitleProps) {
  const lock = {icon: 'MaterialCommunityIcons/lock', label: '锁屏', onPress: onLock} as const;
  const {button, dialog} = useSettingsInRun(run, settings);
  return (
    <>
      <AppTitle
        title={ToPaceFormat(secondsSinceStart(run))}
        backgroundColor={color.zizRun.bg}
        back={!run.locked && (run.started ? lock : {})}
        back2={!run.locked && button}
        next2={onMap && {icon: 'MaterialCommunityIcons/map-outline', label: '地图', onPress: onMap}}
        next={
          !run.locked && {icon: 'MaterialCommunityIcons/chart-bar', label: '跑步明细', onPress: onDetails}
        }
      />
      {dialog}
    </>
  );
}
