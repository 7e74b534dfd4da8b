import {GetPaceByFinishHHMMSS} from '@/shell/CommonUtil';
import type {Calculator} from '@/tools/page/calculator';
import {bestTimeKeys, FULL, HALF, isTyped, SEX_ROW, secondsOf, timeFields} from '@/tools/page/figures';
import {AMATEUR_GRADES} from './amateurGrades';
import {gradeRows} from './gradeRows';

const GRADES = ['精英级', '一级', '二级'];
const RACES = [FULL, HALF, 10, 5];

/** The grade of a race time in every age group. */
export const ChinaMarathonAmateurGrade: Calculator<never> = {
  start: {distance: String(FULL)},
  cleared: () => ({distance: ''}),
  keys: ({distance}) => ({sex: 'sex', ...bestTimeKeys(distance)}),
  // The marks follow what is typed; there is only something to keep.
  calculate: texts => (texts.distance && isTyped(texts) ? {} : undefined),
  rows: ({distance}) => [
    SEX_ROW,
    {
      label: '距离',
      pieces: [
        {
          choice: 'distance',
          options: [
            [String(FULL), '全马'],
            [String(HALF), '半马'],
            ['10', '10公里'],
            ['5', '5公里'],
          ],
        },
      ],
    },
    {label: '成绩', pieces: timeFields('input', {hours: distance === '5' ? false : '小时'})},
  ],
  hasPicture: true,
  tables: texts =>
    AMATEUR_GRADES.map(({from, to, ...grades}) => ({
      title: `${from}-${to}岁年龄组（${texts.sex === 'man' ? '男' : '女'}性）`,
      head: ['等级', '全马(配速)', '半马(配速)', '10公里(配速)', '5公里(配速)'],
      rows: gradeRows(
        grades[texts.sex === 'man' ? 'man' : 'woman'].map((times, at) => ({name: GRADES[at], times})),
        RACES.findIndex(km => String(km) === texts.distance),
        secondsOf(texts),
        (time, race) => `${time}\n@${GetPaceByFinishHHMMSS(time, RACES[race])}`,
      ),
    })),
  notes: () => [
    '等级数据，是中国田协依照全国大众选手参赛大数据进行整理分析， 并结合国内外马拉松发展情况而制定的。 等级依据不同年龄段划分。2023年取消了3级，增加了5km等级。',
  ],
};
