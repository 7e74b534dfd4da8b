import {findGroup, getNewMarathonTarget} from '@/records/RunDataUtil';
import type {PlanItem} from '@/types/plan';
import type {Lap} from '@/types/run';
import type {ResultDetailParams} from './detailParams';

/** What stands on the details of a run at a group's paces, and nowhere else. */
export function groupLook({kbn, paceMode, colorNameE = ''}: ResultDetailParams) {
  if (kbn !== 'ziz') return undefined;
  const {color, fontColor} = findGroup(paceMode, colorNameE);
  return {titleEnd: `Pace${colorNameE}`, band: {color, fontColor}};
}

/** The laps with the seconds that their rows are slower or faster than the pace of their name. */
export const withPlusMinus = (laps: readonly Lap[], planList: readonly PlanItem[] = []): Lap[] =>
  laps.map(lap => {
    const {plusMinus} = planList[lap.oldGroup ?? -1] ?? {};
    return plusMinus ? {...lap, plusMinus} : lap;
  });

/** The faster target whose paces the runner has met, or the empty text. */
export const newTarget = ({kbn, paceMode, colorNameE}: ResultDetailParams, laps: readonly Lap[]) =>
  kbn === 'ziz' ? getNewMarathonTarget(paceMode, colorNameE, [...laps]) : '';

/** A comment with the advice to move up, unless it is there. */
export function withAdvice(comment: string, target: string): string {
  const line = `建议升组 ${target}`;
  if (!target || comment.split('\n').includes(line)) return comment;
  return comment ? `${comment}\n${line}` : line;
}
