import {type NumberLike, parseInt as parseWholeNumber} from '@/shell/CommonUtil/numbers';
import {GetSecondByTime} from '@/shell/CommonUtil/times';
import type {PaceGroup, PaceMode, PlanItem} from '@/types/plan';
import {getZizPace} from '../pace/groupPaces';
import {isPaceOf, writtenPace} from './groups';
import {withOverrides} from './overrides';

/** A plan day, the slot of a week that holds one, or the workout in it: each may carry the distance or the rows. */
type Planned = {
  kbn?: string;
  paceMode?: string;
  trackDistance?: NumberLike;
  raceDistance?: NumberLike;
  targetDistance?: NumberLike;
  planList?: PlanItem[];
  plan?: Planned | PlanItem[];
};

type Group = PaceGroup | null | undefined;

/** Metres that a plan day asks of a runner of the group. */
export function getDayPlanDistance(day: Planned | null | undefined, group: Group): number {
  const plan = day?.plan;
  const workout = Array.isArray(plan) ? {planList: plan} : plan;
  const inner = Array.isArray(workout?.plan) ? {planList: workout.plan} : workout?.plan;
  const whole = wholeDistance(day) ?? wholeDistance(workout);
  if (whole !== undefined) return whole;
  const isMarathon = [day, workout, inner].some(holder => holder?.paceMode === 'MARATHON');
  return rowsDistance((inner ?? workout)?.planList ?? [], group, isMarathon);
}

/** The distance of what is run in one piece. */
function wholeDistance(planned: Planned | null | undefined): number | undefined {
  if (planned?.kbn === 'track') return parseWholeNumber(planned.trackDistance);
  if (planned?.kbn === 'race') return parseWholeNumber(planned.raceDistance);
  if (planned?.kbn === 'time') return parseWholeNumber(planned.targetDistance);
  return undefined;
}

function rowsDistance(rows: PlanItem[], group: Group, isMarathon: boolean): number {
  let total = 0;
  let passes = 1;
  for (const planned of rows) {
    const row = group ? withOverrides(planned, group.colorNameE) : planned;
    const count = parseWholeNumber(row.count);
    if (row.repeatStart) passes = count;
    else if (row.repeatEnd) passes = 1;
    else {
      const distance = row.timeMode ? timedDistance(row, group, isMarathon) : row.distance;
      total += passes * count * parseWholeNumber(distance);
    }
  }
  return total;
}

/** A named pace that the group doesn't have leaves the row its own distance. */
function timedDistance(row: PlanItem, group: Group, isMarathon: boolean) {
  const pace = row.pace ?? '';
  const named = writtenPace(isMarathon ? getZizPace('MARATHON', group, pace) : pace);
  if (!named) return row.distance;
  return (GetSecondByTime(row.planTime) * 1000) / (named + ((isMarathon && row.plusMinus) || 0));
}

const holdsText = (rows: unknown, texts: string[]) => {
  const json = JSON.stringify(rows) ?? '';
  return texts.some(text => json.includes(`"${text}"`));
};

/** Whether the rows do without the paces that only marathon-target groups have. */
export const isZizPlan = (rows: unknown) => !holdsText(rows, ['1k', '半马', '恢复']);

/** Whether the rows do without the pace that only colour groups have. */
export const isMarahonPlan = (rows: unknown) => !holdsText(rows, ['Long']);

/** Whether the groups of a mode have all the paces that the rows name, also those for some of the groups. */
export function fitsMode(rows: readonly PlanItem[], paceMode: PaceMode): boolean {
  const isFitting = paceMode === 'MARATHON' ? isMarahonPlan : isZizPlan;
  const paces = rows.flatMap(row => [row.pace, ...(row.teamPace ?? []).map(({pace}) => pace)]);
  return isFitting(rows) && paces.every(pace => !pace || isPaceOf(paceMode, String(pace)));
}
