import {openUrl} from '@/platform/openUrl';
import {GetPaceByFinishHHMMSS, GetSecondByFinish2} from '@/shell/CommonUtil';
import {AIMS_DIRECTORY_URL, BQ_QUALIFY_URL} from '@/shell/Constants';
import type {Calculator} from '@/tools/page/calculator';
import {bestTimeKeys, FULL, SEX_ROW, secondsOf, timeFields, whole, withPace} from '@/tools/page/figures';
import {QUALIFYING_TIMES} from './qualifyingTimes';

const OLDEST = 200;

const link = (name: string, url: string) =>
  url ? ['\n', name, {link: url, onPress: () => void openUrl(url)}] : [];

/** Who may run the Boston Marathon. */
export const BQ: Calculator<never> = {
  keys: () => ({age: 'age', sex: 'sex', ...bestTimeKeys(String(FULL))}),
  calculate: texts => (texts.age && texts.input_hours && texts.input_minutes ? {} : undefined),
  rows: () => [
    {label: '年龄', pieces: [{field: 'age', digits: 3}, '岁']},
    SEX_ROW,
    {label: '全马成绩', pieces: timeFields()},
  ],
  tables(texts) {
    const [age, finish] = [whole(texts.age), secondsOf(texts)];
    const isMet = (sex: string, time: string) => sex === texts.sex && finish <= GetSecondByFinish2(time);
    const cell = (sex: string, time: string) => ({
      text: withPace(time, GetPaceByFinishHHMMSS(time, FULL)),
      isMarked: isMet(sex, time),
    });
    return [
      {
        head: ['年龄', '男子', '女子'],
        rows: QUALIFYING_TIMES.map(([from, to, man, woman]) => [
          {
            text: `${from}-${to}`,
            isMarked: from <= age && age <= (to || OLDEST),
            isBold: isMet('man', man) || isMet('woman', woman),
          },
          cell('man', man),
          cell('woman', woman),
        ]),
      },
    ];
  },
  notes: () => [
    [
      '波士顿马拉松始于1897年，每年4月的第3个星期一在波士顿举行，是WMM世界六大马拉松赛事之一。\nBQ(Boston Qualification)是波士顿马拉松的参赛成绩门槛，达到这一成绩才能够报名。 如果达到BQ的人太多，择优录取。\n\n成绩必须是AIMS(国际马拉松和公路跑协会)认证赛事或美国田径协会认证赛事。\n',
      ...link('BQ ', BQ_QUALIFY_URL),
      ...link('AIMS认证赛事', AIMS_DIRECTORY_URL),
    ],
  ],
};
