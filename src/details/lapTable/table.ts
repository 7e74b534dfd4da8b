/*
 * Puts the whole lap table together. The raw laps are first read into facts, from which the
 * subtotals, the marathon marks and the totals are worked out separately. Then a single pass
 * through the laps slots the subtotal and mark rows in behind the lap whose index they carry.
 */
import {isEmpty} from '@/shell/CommonUtil';
import {readLaps} from './lapFacts';
import {toLapRow} from './lapRow';
import {lapRules} from './lapRules';
import {getMarathonRows} from './marathonMarks';
import {getSubtotals} from './subtotals';
import {getTotals} from './totals';
import type {LapTable, LapTableInput, TableRow} from './types';

/** The lap table of a run: what it shows row by row, the subtotals that its charts take, and the totals. */
export function getLapTable(input: LapTableInput): LapTable {
  const {kind, run, settings, view = {}} = input;
  const laps = readLaps(input.laps, kind, run.gpsMode);
  const {rows: subtotalRows, isByFiveK, ...subtotals} = getSubtotals(laps, input);
  // Beside subtotals by 5 km, laps without distance count nowhere.
  const marks = getMarathonRows(isByFiveK ? laps.filter(lap => lap.distance > 0) : laps, input);

  const isOnlyShowGroup = !!view.isOnlyShowGroup;
  const found = laps.flatMap((lap): (TableRow | undefined)[] => {
    const own = marks.filter(({index}) => index === lap.index);
    // A mark on the very end of the lap goes right below it, before any subtotal; one that lies
    // within the next lap goes after the subtotal.
    const [atEnd, behind] = [true, false].map(isLapEnd =>
      own.filter(mark => mark.isLapEnd === isLapEnd).map(({row}) => row),
    );
    const full = isOnlyShowGroup ? [] : [toLapRow(lap, input), ...atEnd];
    return [...full, subtotalRows.get(lap.index), ...behind];
  });
  // Drops the undefined entries of laps with no subtotal behind them and of blocks that need no
  // row.
  const rows = found.filter(row => row !== undefined);
  // An empty list passes this test as well, so a run without subtotals also goes back to showing
  // its laps. The second call has the flag off and can't come here again.
  if (isOnlyShowGroup && rows.every(row => row.kind === 'line')) {
    return getLapTable({...input, view: {...view, isOnlyShowGroup: false}});
  }
  return {
    rows,
    isOnlyShowGroup,
    canViewHeartRate: settings.heartRate_result && input.laps.some(lapRules[kind].showsHeartRate),
    canViewCadence:
      settings.cadence_result && !isOnlyShowGroup && input.laps.some(lap => !isEmpty(lap.cadence)),
    ...subtotals,
    totals: getTotals(laps, kind, run),
  };
}
