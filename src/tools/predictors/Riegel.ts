/*
 * Scales one result to other distances with a power law. calculate fills a row for each entry of
 * RACES and one for a free distance, which is kept in the settings rather than under the tool's
 * own keys. tables puts the rows back beside their names by position.
 */
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import type {Calculator} from '../page/calculator';
import {clock, FULL, HALF, isTyped, secondsOf, timeFields, whole} from '../page/figures';

type Found = {pace: string; rows: string[][]; free: {metres: number; texts: string[]}};

/**
 * calculate picks 5 km, 10 km, half and full by their places here (2, 3, 6 and 9), so a new or
 * moved race means changing that pattern too.
 */
const RACES: [name: string, km: number][] = [
  ['1500m', 1.5],
  ['3km', 3],
  ['5km', 5],
  ['10km', 10],
  ['15km', 15],
  ['20km', 20],
  ['Half', HALF],
  ['25km', 25],
  ['30km', 30],
  ['Full', FULL],
];
const SHORTEST = 100;

/** The free distance is a setting that personal bests share. */
function keepFreeDistance(text: string): string | undefined {
  // Leaving the field and erasing it both end here. Text below 100 metres is saved as an empty
  // setting and answered with a message; empty text is saved the same way but without one.
  const metres = whole(text);
  void saveSettings({freeDis4PB: metres >= SHORTEST ? String(metres) : ''});
  return text && metres < SHORTEST ? `\r\n最小距离${SHORTEST}米\n` : undefined;
}

/** Any race from a result over any distance. */
export const Riegel: Calculator<Found> = {
  predicts: 'RiegelTime',
  keys: () => ({
    distance: 'riegelDistance',
    input_hours: 'riegel_hours',
    input_minutes: 'riegel_minutes',
    input_seconds: 'riegel_seconds',
  }),
  opened: () => ({free: String(GlobalState.config.freeDis4PB ?? '')}),
  calculate(texts) {
    if (!texts.distance || !isTyped(texts)) return undefined;
    const [metres, seconds] = [whole(texts.distance), secondsOf(texts)];
    function predict(km: number) {
      // Time grows slightly faster than distance: 10 km in 2700 s gives 2700 * 2.10975 ** 1.06 =
      // 5957 s, or 1:39:17, for the half.
      const time = seconds * ((km * 1000) / metres) ** 1.06;
      return [clock(time / km), clock(time)];
    }
    const rows = RACES.map(([, km]) => predict(km));
    const free = whole(texts.free);
    const [, , fiveK, tenK, , , half, , , full] = rows.map(([, time]) => time);
    return {
      found: {
        pace: clock((seconds / metres) * 1000),
        rows,
        free: {metres: free, texts: free > 0 ? predict(free / 1000) : ['', '']},
      },
      times: {full, half, tenK, fiveK},
    };
  },
  rows: (_, found) => [
    {label: '距离', pieces: [{field: 'distance', digits: 6}, '米']},
    {label: '成绩', pieces: [...timeFields(), '配速', {result: found?.pace ?? ''}]},
  ],
  // The free row compares the text in the field with the distance that was calculated, so a result
  // for 800 metres disappears once the field says 900.
  tables: ({free}, found) => [
    {
      head: ['距离', '配速', '时间'],
      rows: [
        ...RACES.map(([name], at) => [name, ...(found?.rows[at] ?? ['', ''])]),
        [
          {
            pieces: [
              {field: 'free', digits: 6, hint: '任意距离', label: '任意距离', onLeave: keepFreeDistance},
              {erase: ['free'], onErase: () => keepFreeDistance('')},
            ],
          },
          ...(found?.free.metres === whole(free) ? found.free.texts : ['', '']),
        ],
      ],
    },
  ],
};
