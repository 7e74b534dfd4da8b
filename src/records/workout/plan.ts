import {type NumberLike, parseInt as parseWholeNumber} from '@/shell/CommonUtil/numbers';
import {GetSecond, GetSecondByTime} from '@/shell/CommonUtil/times';
import type {GroupOverride, PaceGroup, PlanItem} from '@/types/plan';
import {getZizPace} from '../pace/groupPaces';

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
  for (const row of rows) {
    const count = parseWholeNumber(forGroup(row.teamCount, 'count', group) ?? row.count);
    if (row.repeatStart) passes = count;
    else if (row.repeatEnd) passes = 1;
    else if (row.timeMode) {
      total += passes * count * parseWholeNumber(timedDistance(row, group, isMarathon));
    } else {
      total +=
        passes * count * parseWholeNumber(forGroup(row.teamDistance, 'distance', group) ?? row.distance);
    }
  }
  return total;
}

function timedDistance(row: PlanItem, group: Group, isMarathon: boolean): number {
  const seconds = GetSecondByTime(row.planTime);
  if (!isMarathon) return (seconds * 1000) / GetSecond(row.pace);
  if (!group) return 0;
  const pace = String(forGroup(row.teamPace, 'pace', group) ?? row.pace ?? '');
  return (seconds * 1000) / (GetSecond(getZizPace('MARATHON', group, pace)) + (row.plusMinus ?? 0));
}

/** The value that a row has for this group in place of its own. */
function forGroup<Field extends 'count' | 'distance' | 'pace'>(
  overrides: GroupOverride<Field>[] | undefined,
  field: Field,
  group: Group,
) {
  if (!group) return undefined;
  const {colorNameE} = group;
  return overrides?.find(({op, name}) =>
    op === 'LE' ? colorNameE <= String(name) : colorNameE >= String(name),
  )?.[field];
}

const holdsText = (rows: unknown, texts: string[]) => {
  const json = JSON.stringify(rows) ?? '';
  return texts.some(text => json.includes(`"${text}"`));
};

/** Whether the rows do without the paces that only marathon-target groups have. */
export const isZizPlan = (rows: unknown) => !holdsText(rows, ['1k', '半马', '恢复']);

/** Whether the rows do without the pace that only colour groups have. */
export const isMarahonPlan = (rows: unknown) => !holdsText(rows, ['Long']);
