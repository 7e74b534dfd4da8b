import type {Calculator} from '@/tools/page/calculator';
import {SEX_ROW, whole} from '@/tools/page/figures';
import {AGE_RECORDS, type AgeRecord as Record} from './ageRecords';

const recordsOf = (sex: string) => AGE_RECORDS[sex === 'man' ? 'man' : 'woman'];

/** An age with its units; the days aren't known of every record. */
const ageText = ([years, days]: Record, year: string, day: string) => `${years}${year}${days && days + day}`;

/** The fastest marathon that was ever run at an age. */
export const AgeRecord: Calculator<Record> = {
  keys: () => ({age: 'age', sex: 'sex'}),
  calculate: ({age, sex}) => (age ? {found: recordsOf(sex).find(([years]) => years === age)} : undefined),
  rows: () => [{label: '年龄', pieces: [{field: 'age', digits: 3}, '岁']}, SEX_ROW],
  results(_, found) {
    const [, , time = '', name = '', date = '', city = ''] = found ?? [];
    return [
      {label: '年龄', pieces: [{result: found ? ageText(found, '岁', '天') : ''}]},
      {label: '世界纪录', pieces: [{result: time}]},
      {label: '姓名(国籍)', pieces: [{result: name}]},
      {label: '比赛日', pieces: [{result: date}, date || !found ? '日.月.年' : '']},
      {label: '比赛地', pieces: [{result: city}]},
    ];
  },
  tables: ({age, sex}) => [
    {
      title: `2016年11月30日的各年龄段马拉松世界纪录（${sex === 'man' ? '男' : '女'}性）`,
      head: ['年龄', '记录', '姓名(国籍)', '比赛日', '比赛地'],
      rows: recordsOf(sex).map(record => {
        const [years, , ...others] = record;
        const isMarked = Number(years) === whole(age);
        return [ageText(record, 'y', 'd'), ...others].map(text => ({text, isMarked}));
      }),
    },
  ],
};
