import type {Calculator} from '@/tools/page/calculator';
import {clock, secondsOf, timeFields, whole} from '@/tools/page/figures';
import {delayOf} from './catchUp';
import {CANT_CATCH, haveNames, known, NAMES, nameField, tellApart} from './runners';

type Found = {metres: string; pace1: string; delay: string; pace2: string; t1: string; t2: string};
const NOTHING: Found = {metres: '', pace1: '', delay: '', pace2: '', t1: '', t2: ''};

/** How fast the second runner must be to catch up after a given distance. */
export const Chase4: Calculator<Found> = {
  start: NAMES,
  cleared: () => NAMES,
  keys: () => ({
    pace_minutes1: 'pace_minutes1',
    pace_seconds1: 'pace_seconds1',
    delay_minutes: 'delay_minutes',
    delay_seconds: 'delay_seconds',
    d2: 'd2',
  }),
  calculate(texts, before) {
    if (!texts.pace_minutes1 || !texts.d2 || !texts.delay_minutes || !haveNames(texts)) return undefined;
    const names = tellApart(texts);
    const [pace, metres, delay] = [secondsOf(texts, 'pace', '1'), whole(texts.d2), delayOf(texts)];
    const first = (pace * metres) / 1000;
    const second = first - delay;
    if (second <= 0) {
      return {found: {...NOTHING, ...before, pace2: '', t1: '', t2: ''}, texts: names, notice: CANT_CATCH};
    }
    return {
      texts: {...names, d2: String(metres)},
      found: {
        metres: String(metres),
        pace1: clock(pace),
        delay: clock(delay),
        pace2: clock((second / metres) * 1000),
        t1: clock(first),
        t2: clock(second),
      },
    };
  },
  rows: ({name1}) => [
    {pieces: [nameField('name1'), '先跑的配速', ...timeFields('pace', {hours: false, end: '1'})]},
    {
      pieces: [
        nameField('name2'),
        '晚跑的时间',
        ...timeFields('delay', {hours: false}),
        {field: 'd2', digits: 5, label: '追上时的距离'},
        '米时',
        `追上${name1}`,
      ],
    },
  ],
  results: ({name2}, found) => [{pieces: [name2, '的配速', {result: found?.pace2 ?? ''}]}],
  notes: ({name1, name2}, found = NOTHING) => [
    `已知：\n${name1}在A区先跑，配速${known(found.pace1)}，\n${name2}在B区晚起跑${found.delay}，要在${known(found.metres)}米时追上${name1}\n\n可得：\n${name2}的配速${known(found.pace2)}\n${name2}的时间${known(found.t2)}，${name1}的时间${known(found.t1)}`,
  ],
};
