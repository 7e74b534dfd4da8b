import {getSummaryResult} from '@/records/RunDataUtil';
import type {FindTwin} from '@/records/runStore';
import {isEmpty} from '@/shell/CommonUtil';
import type {RunSummary, StoredRunDetail} from '@/types/run';

type Facts = Pick<RunSummary, 'kbn' | 'date' | 'startTimeMilliSecond' | 'totalDistance' | 'totalSecond'>;

const secondOf = ({startTimeMilliSecond: start}: Facts) => (isEmpty(start) ? null : Math.trunc(start / 1000));

/**
 * Two runs that start in the same second are one, whatever day it was where they came in; without a start time they agree
 * in all that a list shows of them.
 */
function isSame(a: Facts, b: Facts): boolean {
  if (secondOf(a) !== secondOf(b)) return false;
  if (secondOf(a) !== null) return true;
  return (
    a.date === b.date &&
    a.kbn === b.kbn &&
    Number(a.totalDistance) === Number(b.totalDistance) &&
    Math.trunc(Number(a.totalSecond)) === Math.trunc(Number(b.totalSecond))
  );
}

export const isSameRun = (a: StoredRunDetail, b: StoredRunDetail) =>
  isSame(getSummaryResult(a), getSummaryResult(b));

/** Finds the run of the list that a run from the cloud repeats. */
export const findSameRun: FindTwin = (list, run) => {
  const facts = getSummaryResult(run);
  return list.find(row => isSame(row, facts));
};
