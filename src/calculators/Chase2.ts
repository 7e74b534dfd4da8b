import type {Calculator} from '@/tools/page/calculator';
import {clock, exact, figure, secondsOf, timeFields, whole} from '@/tools/page/figures';
import {CANT_CATCH, haveNames, inWords, known, NAMES, nameField, tellApart} from './runners';

type Found = {pace1: string; pace2: string; time: string; d1: string; d2: string};

const IS_LAPPED = '1';
const LAPS = '-1';

/** How fast the second runner is when one laps the other after a given time. */
export const Chase2: Calculator<Found> = {
  start: {...NAMES, kbn: IS_LAPPED},
  cleared: () => NAMES,
  keys: () => ({
    circleLength: 'circleLength',
    pace_minutes1: 'pace_minutes1',
    pace_seconds1: 'pace_seconds1',
    chase_minutes: 'chase_minutes',
    chase_seconds: 'chase_seconds',
  }),
  calculate(texts) {
    const [lap, pace, time] = [
      whole(texts.circleLength),
      secondsOf(texts, 'pace', '1'),
      secondsOf(texts, 'chase'),
    ];
    if (!texts.pace_minutes1 || !texts.chase_minutes || !haveNames(texts)) return undefined;
    if (!lap || !pace || !time) return undefined;
    const first = exact((1000 / pace) * time);
    const second = exact(first + (texts.kbn === LAPS ? -lap : lap));
    const names = tellApart(texts);
    // Whoever hasn't run a whole lap can't have lapped anybody.
    if (second < 0) return {found: undefined, texts: names, notice: CANT_CATCH};
    return {
      texts: names,
      found: {
        pace1: clock(pace),
        pace2: second === 0 ? '0:00' : clock((1000 * time) / second),
        time: clock(time),
        d1: figure(first),
        d2: figure(second),
      },
    };
  },
  rows: () => [
    {label: '一圈距离', pieces: [{field: 'circleLength', digits: 5}, '米']},
    {pieces: [nameField('name1'), '的配速', ...timeFields('pace', {hours: false, end: '1'})]},
    {
      label: '套圈时间',
      pieces: [
        ...timeFields('chase', {hours: false, second: '秒后'}),
        {
          choice: 'kbn',
          options: [
            [IS_LAPPED, '被套圈'],
            [LAPS, '套圈'],
          ],
        },
      ],
    },
  ],
  results: ({name1, name2}, found) => [
    {pieces: [name2, '的配速', {result: found?.pace2 ?? ''}]},
    {pieces: ['套圈时', name1, '跑', {result: found?.d1 ?? ''}, '米']},
    {pieces: ['套圈时', name2, '跑', {result: found?.d2 ?? ''}, '米']},
  ],
  notes: ({name1, name2, circleLength, kbn}, found) => [
    `已知：${name1}和${name2}在${known(circleLength)}米一圈的跑道上跑步，${name1}的配速是${known(found?.pace1)}， 两人同时起跑，${inWords(found?.time)}秒后,${name1}第一次${kbn === LAPS ? '套圈' : '被套圈'}。\n\n可得：${name2}的配速是${known(found?.pace2)}， 套圈时，${name1}跑了${known(found?.d1)}米，${name2}跑了${known(found?.d2)}米。`,
  ],
};
