/*
 * Works out the pace for each lane when a lap takes the same time in all of them. For the inner
 * lane, a typed lap gives the pace, and otherwise the pace gives the lap. A lap found that way is
 * handed back in `followed`, and the next calculation gets it as `before` to tell it from a typed
 * one.
 */
import type {Calculator} from '@/tools/page/calculator';
import {clock, round, secondsOf, timeFields} from '@/tools/page/figures';
import {type Lane, lanesOf} from './lanes';
import {
  LANE_COLUMNS,
  LANE_NOTE,
  LANES,
  laneCells,
  laneTitle,
  NO_LANES,
  TRACK,
  TRACK_ROWS,
  trackKeys,
} from './trackForm';

/**
 * `followed` is the lap in seconds that came from the pace, or 0 when the lap was typed.
 */
type Found = {lanes: (Lane & {pace: string})[]; followed: number};

/** A field is empty rather than 0. */
const filled = (value: number) => (value ? String(value) : '');

/** The pace in each lane of a runner who always takes the same time for a lap. */
export const TrackPace: Calculator<Found> = {
  start: TRACK,
  cleared: () => LANES,
  calculatesWhenCleared: true,
  keys: () => ({...trackKeys, pace_minutes: 'pace_minutes', pace_seconds: 'pace_seconds'}),
  calculate(texts, before) {
    if (!texts.straight_m) return undefined;
    const km = Number(texts.trackLength) / 1000;
    let [lap, pace] = [secondsOf(texts, 'lap'), secondsOf(texts, 'pace')];
    let shown = [texts.pace_minutes, texts.pace_seconds].map(Number);
    // A lap that followed from the pace goes on following it; one that was typed counts.
    const isTyped = lap > 0 && lap !== before?.followed;
    if (isTyped) {
      // A lap of 1:36 on 400 m gives 96 / 0.4 = 240, shown as 4 minutes and empty seconds.
      pace = round(lap / km);
      shown = [Math.floor(pace / 60), pace % 60];
    } else {
      lap = round(pace * km);
    }
    // The first lane shows the pace itself: 3:59 rounds the lap from 95.6 to 96 seconds, and
    // dividing that by 400 m would read 4:00. Outer lanes divide the same lap by their own length.
    const lanes = lanesOf(texts).map((lane, at) => ({
      ...lane,
      pace: clock(at === 0 ? pace : (lap * 1000) / Number(lane.length)),
    }));
    return {
      found: {lanes, followed: isTyped ? 0 : lap},
      texts: {
        lap_minutes: filled(Math.floor(lap / 60)),
        lap_seconds: filled(lap % 60),
        pace_minutes: filled(shown[0]),
        pace_seconds: filled(shown[1]),
      },
    };
  },
  rows: () => [
    ...TRACK_ROWS,
    {
      label: '内道时间',
      pieces: [...timeFields('lap', {hours: false, isQuiet: true}), {erase: ['lap_minutes', 'lap_seconds']}],
    },
    {
      label: '内道配速',
      pieces: [
        ...timeFields('pace', {hours: false, second: '秒/公里', isQuiet: true}),
        {erase: ['pace_minutes', 'pace_seconds']},
      ],
    },
  ],
  tables: ({trackLength}, found) => [
    {
      title: laneTitle(trackLength),
      head: [...LANE_COLUMNS, '配速'],
      rows: (found?.lanes ?? NO_LANES.map(lane => ({...lane, pace: ''}))).map(lane => [
        ...laneCells(lane),
        lane.pace,
      ]),
    },
  ],
  notes: () => [`和内道同样的时间，计算跑外道的配速。\n\n${LANE_NOTE}`],
};
