/*
 * Builds two calculators, for running and for swimming, from one factory that is given the
 * distance of a pace, the storage keys and the table's distances. Of distance, time and pace,
 * `calculate` derives the one that is missing and writes all three back into the fields. The pace,
 * rounded to a second, then goes into `Found`, from which the rows and the table take their
 * results. Times in the table can therefore differ slightly from the one that was typed.
 */
import {GetDistanceFormat, GetSecondByFinish2, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL_METRES, HALF} from '@/shell/marathon';
import type {ToolKey} from '@/shell/presets/toolData';
import type {Calculator, Cell, Texts} from '@/tools/page/calculator';
import {clock, figure, round, secondsOf, timeFields, whole} from '@/tools/page/figures';

/** Running and swimming count their paces over other distances, and keep what was typed apart. */
type Sport = {
  /** Metres of the pace, and how its unit ends. */
  per: number;
  unit: string;
  /**
   * From the field names used in the calculation to the names under which the inputs are kept. The
   * two sports need different values here, or one would overwrite the other.
   */
  keys: Readonly<Record<string, ToolKey>>;
  distances: readonly (readonly [name: string, metres: number])[];
  hasPaces?: boolean;
  showDistance: (metres: number) => string;
};

/**
 * `pace` is in whole seconds per `per` metres, not always per kilometre.
 */
type Found = {pace: number; freeTime: string; freeDistance: number};

/** The fields of a time or a pace, to the second. */
const split = (name: string, seconds: number): Texts => ({
  [`${name}_hours`]: String(Math.floor(seconds / 3600)),
  [`${name}_minutes`]: String(Math.floor(seconds / 60) % 60),
  [`${name}_seconds`]: String(seconds % 60),
});

/** Distance, time and pace: two of them give the third. The pace then tells all other times. */
const converter = ({
  per,
  unit,
  keys,
  distances,
  hasPaces = false,
  showDistance,
}: Sport): Calculator<Found> => ({
  keys: () => keys,
  // A run brings its distance and its pace; the time follows.
  opened: ({from, pace, distance = 0}) =>
    from === 'RUN_RESULT' && pace
      ? {
          distance: String(Math.trunc(distance)),
          ...{input_hours: '', input_minutes: '', input_seconds: ''},
          pace_minutes: String(Math.floor(GetSecondByFinish2(pace) / 60)),
          pace_seconds: String(GetSecondByFinish2(pace) % 60),
        }
      : {},
  // Distance and time come first, and a typed pace counts only when one of them is missing or 0.
  calculate(texts) {
    let [metres, time, pace] = [whole(texts.distance), secondsOf(texts), secondsOf(texts, 'pace')];
    // The pace fields are held apart from `pace`, so that a typed 5:75 is calculated as 375
    // seconds but stays 5:75 in the form.
    let [minutes, seconds] = [whole(texts.pace_minutes), whole(texts.pace_seconds)];
    if (metres && time) {
      // 10000 m in 0:49:59 are 2999 seconds, which give 299.9 and so a pace of 5:00, even if 9:00
      // was typed.
      pace = round((time / metres) * per);
      [minutes, seconds] = [Math.floor(pace / 60), pace % 60];
    } else if (!pace) {
      // Without a pace, a distance or a time alone can't give the other two.
      return undefined;
    } else if (metres) {
      // 5000 m at 4:30 take 270 * 5000 / 1000 = 1350 seconds, or 0:22:30.
      time = round((pace * metres) / per);
    } else {
      // A pace on its own also ends up here: a time of 0 gives 0 metres, and the table is still
      // filled from the pace.
      metres = round((time / pace) * per);
    }
    // The pace can round to 0, as for 1 second over 10000 m, so the free distance checks it before
    // dividing.
    return {
      found: {
        pace,
        freeTime: clock((pace * whole(texts.free)) / per),
        freeDistance: pace ? round((secondsOf(texts, 'free') / pace) * per) : 0,
      },
      texts: {
        distance: String(metres),
        ...split('input', time),
        pace_minutes: String(minutes),
        pace_seconds: String(seconds),
      },
    };
  },
  rows: (_, found) => [
    {label: '距离', pieces: [{field: 'distance', digits: 6, isQuiet: true}, '米', {erase: ['distance']}]},
    {
      label: '时间',
      pieces: [
        ...timeFields('input', {isQuiet: true}),
        {erase: ['input_hours', 'input_minutes', 'input_seconds']},
      ],
    },
    {
      label: '配速',
      pieces: [
        ...timeFields('pace', {hours: false, second: `秒/${unit}`, isQuiet: true}),
        {erase: ['pace_minutes', 'pace_seconds']},
      ],
    },
    {
      label: '任意距离',
      pieces: [{field: 'free', digits: 6}, '米', '时间', {result: found?.freeTime ?? '0:00'}],
    },
    {
      label: '任意时间',
      pieces: [...timeFields('free'), '距离', {result: showDistance(found?.freeDistance ?? 0)}],
    },
  ],
  tables: (_, found) => [
    {
      head: hasPaces ? ['距离', '配速', '时间'] : ['距离', '时间'],
      rows: distances.map(([name, metres]): Cell[] => {
        // Swimming 1500 m in 0:24:59 gives a pace of 99.93, rounded to 100 seconds, so the table
        // has 25:00 for that distance.
        const time = found ? clock((found.pace * metres) / per) : '';
        return hasPaces ? [name, found ? ToPaceFormat(found.pace) : '', time] : [name, time];
      }),
    },
  ],
  notes: () => ['输入距离，时间，配速中的任意2个，来计算第3个。并按照同样的配速计算其他距离和时间。'],
});

export const Time2Pace = converter({
  per: 1000,
  unit: '公里',
  keys: {
    distance: 'riegelDistance',
    input_hours: 'riegel_hours',
    input_minutes: 'riegel_minutes',
    input_seconds: 'riegel_seconds',
    pace_minutes: 'pace_minutes',
    pace_seconds: 'pace_seconds',
    free: 'freeDistance1',
    free_hours: 'free_input_hours',
    free_minutes: 'free_input_minutes',
    free_seconds: 'free_input_seconds',
  },
  distances: [
    ['100m', 100],
    ['200m', 200],
    ['400m', 400],
    ['800m', 800],
    ['1000m', 1000],
    ['1600m', 1600],
    ['3km', 3000],
    ['5km', 5000],
    ['10km', 10_000],
    ['15km', 15_000],
    ['20km', 20_000],
    ['Half', 1000 * HALF],
    ['25km', 25_000],
    ['30km', 30_000],
    ['35km', 35_000],
    ['40km', 40_000],
    ['Full', FULL_METRES],
  ],
  showDistance: GetDistanceFormat,
});

/**
 * With `per` at 100, a pace of 2:00 makes 750 m last 120 * 750 / 100 = 900 seconds, or 15:00.
 */
export const Time2SwimPace = converter({
  per: 100,
  unit: '100米',
  keys: {
    distance: 'riegelDistance2',
    input_hours: 'riegel_hours2',
    input_minutes: 'riegel_minutes2',
    input_seconds: 'riegel_seconds2',
    pace_minutes: 'swim_pace_minutes',
    pace_seconds: 'swim_pace_seconds',
    free: 'freeDistance12',
    free_hours: 'free_input_hours2',
    free_minutes: 'free_input_minutes2',
    free_seconds: 'free_input_seconds2',
  },
  distances: [25, 50, 100, 150, 200, 400, 750, 1000, 1500, 1900, 3800].map(metres => [`${metres}m`, metres]),
  hasPaces: true,
  showDistance: metres => `${figure(metres)} 米`,
});
