import {toolInput} from '@/shell/toolInputs';
import type {Calculator, Texts} from '@/tools/page/calculator';
import {clock, FULL, HALF, secondsOf, timeFields, whole} from '@/tools/page/figures';
import {type CatchUp, catchUp, delayOf, NEVER} from './catchUp';
import {CANT_CATCH, haveNames, known, NAMES, nameField, tellApart} from './runners';

type Result = CatchUp & {pace1: string; pace2: string};

/** The two pages share the runners, the delay and their sheet; each has a result of its own. */
export type Chase = {delay?: string; byPace?: Result; byFinish?: Result};

const delayPieces = timeFields('delay', {hours: false});
const delayKeys = {delay_minutes: 'delay_minutes', delay_seconds: 'delay_seconds'} as const;
const paceKeys = {
  pace_minutes1: 'pace_minutes1',
  pace_seconds1: 'pace_seconds1',
  pace_minutes2: 'pace_minutes2',
  pace_seconds2: 'pace_seconds2',
} as const;
const finishKeys = {
  time_hours1: 'time_hours1',
  time_minutes1: 'time_minutes1',
  time_seconds1: 'time_seconds1',
  time_hours2: 'time_hours2',
  time_minutes2: 'time_minutes2',
  time_seconds2: 'time_seconds2',
} as const;

const MARATHON = String(1000 * FULL);

/** "清空" empties both pages and goes back to the kept race. */
const cleared = (): Texts => ({
  ...Object.fromEntries(Object.keys({...delayKeys, ...paceKeys, ...finishKeys}).map(field => [field, ''])),
  ...NAMES,
  raceDistance: toolInput('raceDistance') || MARATHON,
});

/** Where the second runner catches up, from the paces of both. */
export const byPace: Calculator<Chase> = {
  start: NAMES,
  cleared,
  keys: () => ({...delayKeys, ...paceKeys}),
  calculate(texts, before) {
    if (!texts.pace_minutes1 || !texts.pace_minutes2 || !texts.delay_minutes || !haveNames(texts))
      return undefined;
    const names = tellApart(texts);
    const [pace1, pace2] = [secondsOf(texts, 'pace', '1'), secondsOf(texts, 'pace', '2')];
    if (pace1 > 0 && pace2 === 0) return undefined;
    if (pace1 <= pace2) {
      const paces = {pace1: '', pace2: '', ...before?.byPace};
      return {found: {...before, byPace: {...paces, ...NEVER}}, texts: names, notice: CANT_CATCH};
    }
    const delay = delayOf(texts);
    const byPace = {...catchUp(pace1, pace2, delay), pace1: clock(pace1), pace2: clock(pace2)};
    return {found: {...before, delay: clock(delay), byPace}, texts: names};
  },
  rows: () => [
    {pieces: [nameField('name1'), '先跑的配速', ...timeFields('pace', {hours: false, end: '1'})]},
    {pieces: [nameField('name2'), '晚跑的时间', ...delayPieces]},
    {pieces: ['配速', ...timeFields('pace', {hours: false, end: '2'})]},
  ],
  results: ({name1, name2}, {byPace: found} = {}) => [
    {pieces: ['追上时', name1, '跑了', {result: found?.d1 ?? ''}, '米', '用时', {result: found?.t1 ?? ''}]},
    {pieces: ['追上时', name2, '跑了', {result: found?.d2 ?? ''}, '米', '用时', {result: found?.t2 ?? ''}]},
  ],
  notes: ({name1, name2}, {byPace: found, delay = ''} = {}) => [
    `已知：\n${name1}在A区先跑，配速${known(found?.pace1)}，\n${name2}在B区晚起跑${delay}，配速${known(found?.pace2)}\n\n可得：\n${known(found?.d1)}米时，${name2}可追上${name1}`,
  ],
};

/** "3:30:0", as the fields hold it. */
const typedTime = (texts: Record<string, string>, end: '1' | '2') =>
  ['hours', 'minutes', 'seconds'].map(part => whole(texts[`time_${part}${end}`])).join(':');

const finishRow = {hours: '时', hourDigits: 1};

/** Where the second runner catches up, from the finish times of both. */
export const byFinish: Calculator<Chase> = {
  start: {...NAMES, raceDistance: MARATHON},
  cleared,
  keys: () => ({...delayKeys, raceDistance: 'raceDistance', ...finishKeys}),
  calculate(texts, before) {
    const [finish1, finish2] = [secondsOf(texts, 'time', '1'), secondsOf(texts, 'time', '2')];
    if (!haveNames(texts) || !finish1 || !finish2) return undefined;
    const names = tellApart(texts);
    const delay = delayOf(texts);
    const km = Number(texts.raceDistance) / 1000;
    const paces = {pace1: clock(finish1 / km), pace2: clock(finish2 / km)};
    const notice =
      delay === 0 && finish1 === finish2
        ? '    在一起    '
        : delay === 0 && finish1 > finish2
          ? '    一起起跑    '
          : finish1 <= finish2 + delay && CANT_CATCH;
    if (notice) return {found: {...before, byFinish: {...paces, ...NEVER}}, texts: names, notice};
    const byFinish = {...catchUp(finish1 / km, finish2 / km, delay), ...paces};
    return {found: {...before, delay: clock(delay), byFinish}, texts: names};
  },
  rows: () => [
    {
      label: '比赛距离',
      pieces: [
        {
          choice: 'raceDistance',
          options: [
            [MARATHON, '全马'],
            [String(1000 * HALF), '半马'],
            ['10000', '10km'],
            ['5000', '5km'],
          ],
        },
      ],
    },
    {pieces: [nameField('name1'), '先跑，完赛净成绩', ...timeFields('time', {...finishRow, end: '1'})]},
    {pieces: [nameField('name2'), '晚起跑的时间', ...delayPieces]},
    {pieces: ['完赛净成绩', ...timeFields('time', {...finishRow, end: '2'})]},
  ],
  results: ({name1, name2}, {byFinish: found} = {}) =>
    ([1, 2] as const).map(number => ({
      pieces: [
        number === 1 ? name1 : name2,
        '配速约',
        {result: found?.[`pace${number}`] ?? ''},
        '追上时跑了',
        {result: found?.[`d${number}`] ?? ''},
        '米',
        '用时',
        {result: found?.[`t${number}`] ?? ''},
      ],
    })),
  notes: (texts, {byFinish: found, delay = ''} = {}) => [
    `已知：\n${texts.name1}在A区先跑 ，完赛净成绩${typedTime(texts, '1')}，平均配速约${known(found?.pace1)}，\n${texts.name2}在B区晚起跑${delay}，完赛净成绩${typedTime(texts, '2')}，平均配速约${known(found?.pace2)}\n\n可得：\n${known(found?.d1)}米时，${texts.name2}可追上${texts.name1}`,
  ],
};
