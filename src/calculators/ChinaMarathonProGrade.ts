import type {Calculator} from '@/tools/page/calculator';
import {bestTimeKeys, FULL, HALF, isTyped, secondsOf, timeFields} from '@/tools/page/figures';
import {ATHLETE_GRADES} from './athleteGrades';
import {gradeRows} from './gradeRows';

const RACES = [String(FULL), String(HALF), '10', '5', '1.5'];

/** The grade of a race time among athletes. */
export const ChinaMarathonProGrade: Calculator<never> = {
  start: {distance: String(FULL)},
  cleared: () => ({distance: ''}),
  keys: ({distance}) => bestTimeKeys(distance),
  // The marks follow what is typed; there is only something to keep.
  calculate: texts => (texts.distance && isTyped(texts) ? {} : undefined),
  rows: () => [
    {
      label: '距离',
      pieces: [
        {
          choice: 'distance',
          options: ['Full', 'Half', '10km', '5km', '1.5k'].map((name, at) => [RACES[at], name] as const),
        },
      ],
    },
    {label: '成绩', pieces: timeFields()},
  ],
  tables: texts =>
    (['man', 'woman'] as const).map(sex => ({
      title: `田径运动员技术等级（${sex === 'man' ? '男' : '女'}性）`,
      head: ['等级', '全马', '半马', '10k', '5000', '1500'],
      rows: gradeRows(
        ATHLETE_GRADES.map(grade => ({name: grade.name, times: grade[sex]})),
        RACES.indexOf(texts.distance),
        secondsOf(texts),
      ),
    })),
  notes: () => [
    '国际健将，必须是国内、国外举行的正式国际比赛和全运会、全国城市运动会中达到以上各项成绩标准者； 运动健将，除在以上比赛外，还包括在田径运动管理中心举办的全国性比赛中达到成绩标准者。',
  ],
};
