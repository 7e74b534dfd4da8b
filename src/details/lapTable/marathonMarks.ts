import {GetPace, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';
import {addLap, type Block, meanHeartRate, startBlock} from './blocks';
import type {LapFacts} from './lapFacts';
import {lapRules} from './lapRules';
import type {LapTableInput, MarkRow} from './types';

type Mark = {
  /** All laps before the one in which the mark lies. */
  block: Block;
  lap: LapFacts;
  /** The lap ends on the mark. */
  isLapEnd: boolean;
  /** When the runner passed it, by the pace of its lap. */
  second: number;
};

function findMark(
  laps: readonly LapFacts[],
  mark: number,
  reaches: (metres: number) => boolean,
  countsRests: boolean,
): Mark | undefined {
  if (laps.length === 0) return undefined;
  const block = startBlock(laps[0]);
  let metres = 0;
  let second = 0;
  for (const [place, next] of laps.slice(1).entries()) {
    const lap = laps[place];
    addLap(block, lap);
    metres += lap.marathonDistance;
    if (countsRests || lap.marathonDistance > 0) second += lap.runSecond;
    if (!reaches(metres + next.marathonDistance)) continue;
    // A mark within the very first lap, with a rest behind it, has only that lap's pace.
    const passed =
      next.marathonDistance > 0
        ? second + (next.runSecond * (mark - metres)) / next.marathonDistance
        : (second * mark) / metres;
    return {block, lap: next, isLapEnd: metres + next.marathonDistance === mark, second: passed};
  }
  return undefined;
}

/** A row that follows the row of the lap at `index`, or all that stands behind that lap. */
type PlacedMark = {row: MarkRow; index: number; isLapEnd: boolean};

/** The rows of the half and the full marathon, as far as the run went and the settings want them. */
export function getMarathonRows(laps: readonly LapFacts[], input: LapTableInput): PlacedMark[] {
  const {isHalf, reachesFull, marathonCountsRests} = lapRules[input.kind];
  const {result_half, result_full} = input.settings;
  const {totalDistance = 0} = input.run;
  const needsHalf = (result_half || result_full) && isHalf(totalDistance);
  const half = needsHalf && findMark(laps, HALF_METRES, metres => metres >= HALF_METRES, marathonCountsRests);
  const needsFull = result_full && totalDistance >= FULL_METRES;
  const full = needsFull && findMark(laps, FULL_METRES, reachesFull, marathonCountsRests);
  const names = input.kind === 'workout' ? {half: '半马', full: '全马'} : {half: '', full: ''};

  const rows: PlacedMark[] = [];
  if (half && result_half) {
    rows.push(placeMark(half, HALF_METRES, {kind: 'half', label: names.half, distance: '21.0975', note: ''}));
  }
  if (full) {
    const note = half
      ? `前半程 ${ToPaceFormat(half.second)}\n后半程 ${ToPaceFormat(full.second - half.second)}`
      : '';
    rows.push(placeMark(full, FULL_METRES, {kind: 'full', label: names.full, distance: '42.195', note}));
  }
  return rows;
}

function placeMark(
  {block, lap, isLapEnd, second}: Mark,
  metres: number,
  texts: Pick<MarkRow, 'kind' | 'label' | 'distance' | 'note'>,
): PlacedMark {
  return {
    row: {
      ...texts,
      key: texts.kind,
      pace: GetPace(second, metres),
      runHeart: String(meanHeartRate(block)),
      time: ToPaceFormat(second),
    },
    index: isLapEnd ? lap.index : block.last.index,
    isLapEnd,
  };
}
