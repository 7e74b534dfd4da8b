import {overridesOf} from '@/records/workout';
import {GetSecond, isEmpty, parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

const isTimeText = (text: string | undefined) => /^\d+:\d\d$/.test(text ?? '');

/** Plans from elsewhere carry their pace as text, as seconds or both: what is missing follows from what is there. */
function withPace(row: PlanItem): PlanItem {
  const text = [row.pace, row.time1k].find(isTimeText);
  const second1k = row.second1k || GetSecond(text);
  if (!second1k) return row;
  const pace = text ?? ToPaceFormat(second1k);
  return {...row, pace, time1k: pace, second1k};
}

/** A row of an explicit pace as the editor keeps it, free of what its source added. */
function editable(row: PlanItem): PlanItem {
  const {count, pace, time1k, second1k, planTime, rest} = row;
  const complete = withPace({
    ...(row.timeMode && {timeMode: true}),
    ...(row.repeatStart && {repeatStart: true}),
    ...(row.repeatEnd && {repeatEnd: true}),
    count,
    distance: parseWholeNumber(row.distance),
    pace,
    second1k,
    time1k,
    planTime,
    rest,
  });
  const {distance = 0} = complete;
  if (!isEmpty(planTime) || distance === 0) return complete;
  return {...complete, planTime: ToPaceFormat((Number(complete.second1k) * distance) / 1000)};
}

/** A row whose pace has a name, with what it has for some groups. */
function editableByName(row: PlanItem): PlanItem {
  const {count, pace, time1k, planTime, rest, plusMinus} = row;
  return {
    ...(row.timeMode && {timeMode: true}),
    ...(row.repeatStart && {repeatStart: true}),
    ...(row.repeatEnd && {repeatEnd: true}),
    ...(plusMinus && {plusMinus}),
    ...overridesOf(row),
    count,
    distance: parseWholeNumber(row.distance),
    pace: pace ?? time1k,
    second1k: row.second1k ?? '',
    time1k,
    planTime,
    rest,
  };
}

type Opening = {midRun?: boolean; hasNames?: boolean};

/**
 * The rows with which the editor opens. The rest behind the last lap means nothing and isn't shown, unless some groups
 * have one of their own: the others would seem to lack theirs.
 */
export function openedRows(
  planList: readonly PlanItem[],
  {midRun = false, hasNames = false}: Opening = {},
): PlanItem[] {
  const take = hasNames ? editableByName : editable;
  const hidesRest = ({count, teamRest}: PlanItem) => !midRun && Number(count) === 1 && !teamRest;
  return planList.map((row, index) => ({
    ...take(row),
    ...(midRun && row.editStatus && {editStatus: row.editStatus}),
    ...(index > 0 && index === planList.length - 1 && hidesRest(row) && {rest: ''}),
  }));
}
