/*
 * Turns a track's measurements into a table of eight lanes with their radii and lap lengths. An
 * empty straight gives no result, and the table then falls back to `NO_LANES`.
 */
import type {Calculator} from '@/tools/page/calculator';
import {type Lane, lanesOf} from './lanes';
import {
  LANE_COLUMNS,
  LANE_NOTE,
  laneCells,
  laneTitle,
  NO_LANES,
  TRACK,
  TRACK_ROWS,
  trackKeys,
} from './trackForm';

/** How long a lap is in each lane. */
export const Track: Calculator<Lane[]> = {
  start: TRACK,
  cleared: () => TRACK,
  calculatesWhenCleared: true,
  keys: () => trackKeys,
  calculate: texts => (texts.straight_m ? {found: lanesOf(texts)} : undefined),
  rows: () => TRACK_ROWS,
  tables: ({trackLength}, lanes = NO_LANES) => [
    {title: laneTitle(trackLength), head: LANE_COLUMNS, rows: lanes.map(laneCells)},
  ],
  notes: () => [LANE_NOTE],
};
