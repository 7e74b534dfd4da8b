import {GlobalState} from '@/shell/GlobalState';
import type {PaceGroup} from '@/types/plan';

/** The group with which a workout starts: the runner's own, else the last one used. */
export function getDefaultColorName(paceMode: string | undefined): string {
  const {config, defaultMarathonName, defaultColorNameE} = GlobalState;
  if (paceMode === 'MARATHON') return config.myPaceData?.colorNameE || defaultMarathonName || '315';
  return defaultColorNameE || 'Red';
}

export function getMyCurrentPaceData(): PaceGroup {
  const {paceDataMarathon, myPaceData} = GlobalState.config;
  const current = getDefaultColorName('MARATHON');
  return paceDataMarathon.slice(1).find(group => group.colorNameE === current) ?? myPaceData;
}
