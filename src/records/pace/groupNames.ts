import type {PaceGroup, PaceMode} from '@/types/plan';

/** What a group is called in a run: the runner's own by its target. */
export const groupLabel = ({name, colorNameE}: PaceGroup) => (name === '我' ? colorNameE : name);

/** A marathon target digit by digit, so that "330" isn't said as a number. */
export const spokenTarget = (target: string) => [...target].join(' ');

export const spokenGroup = (paceMode: PaceMode | undefined, group: PaceGroup) =>
  paceMode === 'MARATHON' ? spokenTarget(groupLabel(group)) : `${groupLabel(group)}色`;
