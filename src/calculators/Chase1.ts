import type {Calculator, Piece} from '@/tools/page/calculator';
import {clock, figure, secondsOf, timeFields, whole} from '@/tools/page/figures';
import {haveNames, inWords, known, NAMES, nameField, tellApart} from './runners';

type Found = {pace1: string; pace2: string; time: string; d1: string; d2: string};

const paceRow = (number: '1' | '2'): {pieces: Piece[]} => ({
  pieces: [nameField(`name${number}`), '的配速', ...timeFields('pace', {hours: false, end: number})],
});

/** When the faster of two runners laps the other. */
export const Chase1: Calculator<Found> = {
  start: NAMES,
  cleared: () => NAMES,
  keys: () => ({
    circleLength: 'circleLength',
    pace_minutes1: 'pace_minutes1',
    pace_seconds1: 'pace_seconds1',
    pace_minutes2: 'pace_minutes2',
    pace_seconds2: 'pace_seconds2',
  }),
  calculate(texts) {
    if (!texts.pace_minutes1 || !texts.pace_minutes2 || !texts.circleLength || !haveNames(texts))
      return undefined;
    const [pace1, pace2] = [secondsOf(texts, 'pace', '1'), secondsOf(texts, 'pace', '2')];
    const names = tellApart(texts);
    if (pace1 === pace2) return {found: undefined, texts: names, message: '\r\n两人配速相同，可以一起跑'};
    if (!pace1 || !pace2) return undefined;
    const [speed1, speed2] = [1000 / pace1, 1000 / pace2];
    const time = Math.abs(whole(texts.circleLength) / (speed2 - speed1));
    return {
      texts: names,
      found: {
        pace1: clock(pace1),
        pace2: clock(pace2),
        time: clock(time),
        d1: figure(speed1 * time),
        d2: figure(speed2 * time),
      },
    };
  },
  rows: () => [
    {label: '一圈距离', pieces: [{field: 'circleLength', digits: 5}, '米']},
    paceRow('1'),
    paceRow('2'),
  ],
  results: ({name1, name2}, found) => [
    {label: '多久后套圈', pieces: [{result: found?.time ?? ''}]},
    {pieces: ['套圈时', name1, '跑', {result: found?.d1 ?? ''}, '米']},
    {pieces: ['套圈时', name2, '跑', {result: found?.d2 ?? ''}, '米']},
  ],
  notes: ({name1, name2, circleLength}, found) => [
    `已知：${name1}和${name2}在${known(circleLength)}米一圈的跑道上跑步，两人同时起跑，${name1}和${name2}的配速分别是${known(found?.pace1)}和${known(found?.pace2)}。\n\n可得：${inWords(found?.time)}秒后第一次套圈时，${name1}跑了${known(found?.d1)}米，${name2}跑了${known(found?.d2)}米。`,
  ],
};
