import {GlobalState} from '@/shell/GlobalState';
import type {PaceGroup, PaceMode} from '@/types/plan';

/** The group with which a workout starts: the runner's own, else the last one used. */
export function getDefaultColorName(paceMode: string | undefined): string {
  const {config, defaultMarathonName, defaultColorNameE} = GlobalState;
  if (paceMode === 'MARATHON') return config.myPaceData?.colorNameE || defaultMarathonName || '315';
  return defaultColorNameE || 'Red';
}

/** The group of the last run or saved workout, by which the next one may start. */
export function rememberGroup(paceMode: string | undefined, code: string) {
  if (paceMode === 'MARATHON') GlobalState.defaultMarathonName = code;
  else GlobalState.defaultColorNameE = code;
}

/** The mode of a workout that names none: that of its group. */
export const paceModeOf = (paceMode: PaceMode | undefined, code: string | undefined): PaceMode =>
  paceMode ||
  (GlobalState.paceData.slice(1).some(({colorNameE}) => colorNameE === code) ? 'ZIZ' : 'MARATHON');

/** The groups that a runner can choose; the own one stands beside those of the marathon targets. */
export const offeredGroups = (paceMode: string | undefined): PaceGroup[] =>
  (paceMode === 'MARATHON' ? GlobalState.config.paceDataMarathon : GlobalState.paceData).slice(1);

/** A group by its code; one that isn't offered is the runner's own. */
export const findGroup = (paceMode: string | undefined, code: string | undefined): PaceGroup =>
  offeredGroups(paceMode).find(({colorNameE}) => colorNameE === code) ?? GlobalState.config.myPaceData;

export const getMyCurrentPaceData = () => findGroup('MARATHON', getDefaultColorName('MARATHON'));
