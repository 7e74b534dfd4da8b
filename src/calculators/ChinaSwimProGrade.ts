/*
 * Shows the grade times of swimmers as two tables, men before women, for the type picked in the
 * single input row. Nothing is calculated: the picked key goes straight to `tables`, which looks
 * it up in SWIM_GRADES.
 */
import type {Calculator} from '@/tools/page/calculator';
import {ATHLETE_GRADES} from './athleteGrades';
import {SWIM_GRADES} from './swimGrades';

const GRADES = ATHLETE_GRADES.map(({name}) => name);

/** The times for each grade among swimmers. */
export const ChinaSwimProGrade: Calculator<never> = {
  hasNoButtons: true,
  start: {type: 'yang'},
  keys: () => ({}),
  calculate: () => undefined,
  rows: () => [
    {
      label: '类别',
      pieces: [
        {choice: 'type', options: Object.entries(SWIM_GRADES).map(([type, {name}]) => [type, name] as const)},
      ],
    },
  ],
  tables({type}) {
    const {name, womanName = name, distances, man, woman} = SWIM_GRADES[type];
    const head = ['等级', ...distances.map(metres => `${metres}米`)];
    // Rows pair with GRADES by position, so the times must stand in the order of ATHLETE_GRADES.
    const rows = (times: typeof man) =>
      times.map((row, grade) => [GRADES[grade], ...row.map(pools => pools.join('\n'))]);
    return [
      {title: `游泳运动员技术等级（男性 ${name}）`, head, rows: rows(man)},
      {title: `游泳运动员技术等级（女性 ${womanName}）`, head, rows: rows(woman)},
    ];
  },
  notes: () => ['每个成绩都有上下两行，第1行是50米池，第2行是25米池。'],
};
