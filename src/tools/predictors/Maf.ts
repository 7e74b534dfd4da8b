/*
 * Predicts 5 km and marathon times from a MAF pace by interpolating in a table of paces per mile,
 * converted once to seconds per km. The same rows are shown as a reference table, with the one
 * nearest to the typed pace on its slower side marked. Both searches need the rows ordered from
 * slow to fast.
 */
import {GetSecondByPace} from '@/shell/CommonUtil';
import type {Calculator} from '../page/calculator';
import {clock, FULL, secondsOf, timeFields, whole} from '../page/figures';
import {MAF_ROWS} from './mafRows';

type Found = {pace5km: string; time5km: string; paceFull: string; timeFull: string};

const MILE = 1.609344;
/**
 * 8:03 a mile is 483 / 1.609344, about 300 seconds per km.
 */
const perKm = (milePace: string) => GetSecondByPace(milePace) / MILE;

/**
 * The unrounded paces are for calculating, the texts for showing.
 */
const ROWS = MAF_ROWS.map(([maf, fiveK, fiveKTime, marathon, marathonTime]) => ({
  maf: perKm(maf),
  fiveK: perKm(fiveK),
  marathon: perKm(marathon),
  texts: [clock(perKm(maf)), clock(perKm(fiveK)), fiveKTime, clock(perKm(marathon)), marathonTime],
}));
/**
 * Typed paces are whole seconds, so rows are compared rounded: one at 300.12 has to match a typed
 * 5:00.
 */
const shownPace = (row: (typeof ROWS)[number]) => Math.round(row.maf);
const HEAD = ['MAF配速', '5k配速', '5k时间', '全马配速', '全马时间'];

/** On the line through the two rows around the pace, or through the last two at either end. */
function paceAt(pace: number, race: 'fiveK' | 'marathon') {
  const found = ROWS.findIndex(row => shownPace(row) <= pace);
  // A pace faster than all rows gives -1 and takes the last two; one at or above the first row's
  // gives 0 and is lifted to 1, so that a row before it exists.
  const at = found < 0 ? ROWS.length - 1 : Math.max(1, found);
  const [slow, fast] = [ROWS[at - 1], ROWS[at]];
  // Between rows with MAF paces 300 and 280 and 5 km paces 250 and 234, a pace of 290 gives 250 +
  // 0.8 * -10 = 242.
  return slow[race] + ((fast[race] - slow[race]) / (fast.maf - slow.maf)) * (pace - slow.maf);
}

/** Races from the pace that a runner holds at the MAF heart rate. */
export const Maf: Calculator<Found> = {
  predicts: 'MAF',
  keys: () => ({maf_minutes: 'maf_minutes', maf_seconds: 'maf_seconds'}),
  calculate(texts) {
    if (whole(texts.maf_minutes) === 0) return undefined;
    const pace = secondsOf(texts, 'maf');
    const [fiveK, marathon] = [paceAt(pace, 'fiveK'), paceAt(pace, 'marathon')];
    const found = {
      pace5km: clock(fiveK),
      time5km: clock(fiveK * 5),
      paceFull: clock(marathon),
      timeFull: clock(marathon * FULL),
    };
    return {found, times: {full: found.timeFull, fiveK: found.time5km}};
  },
  rows: () => [{label: 'MAF配速', pieces: timeFields('maf', {hours: false})}],
  tables(texts, found) {
    const pace = secondsOf(texts, 'maf');
    // Worked out from the texts, so the mark follows the typing before anything is calculated. A
    // pace slower than all rows marks none.
    const marked = pace > 0 ? ROWS.findLast(row => shownPace(row) >= pace) : undefined;
    const typed = pace > 0 ? `${whole(texts.maf_minutes)}:${whole(texts.maf_seconds)}` : '';
    const {pace5km = '', time5km = '', paceFull = '', timeFull = ''} = found ?? {};
    // The reference table runs from fast to slow; toReversed makes a copy, which leaves ROWS in
    // the order that the searches need.
    return [
      {title: '预测成绩', head: HEAD, rows: [[typed, pace5km, time5km, paceFull, timeFull]]},
      {
        title: 'MAF低心率训练的比赛配速',
        head: HEAD,
        rows: ROWS.toReversed().map(row => row.texts.map(text => ({text, isMarked: row === marked}))),
      },
    ];
  },
  notes: () => [
    'MAF配速预测成绩的补充说明：\n(1)MAF配速是指你在比较平缓的场地上,严格按照MAF心率跑上几公里,得出的最好公里配速数据\n(2)MAF测试和比赛中的环境条件不一致导致结果不一样，这包括了坡度，风力，温度，湿度等\n(3)你应该具备了很好的有氧基础',
    '依据Maffetone理论，MAF心率的计算如下：\n(1)180 - 年龄\n\n(2)在步骤1得出的数字基础上，从下列描述中选出最适合你现状的，进行调整。\n\na.如果你刚得过一场重大的疾病（如心脏病、需要接受手术或住院治疗的病症），或是目前需要持续服用某种药物，减10。\n\nb.如果你受伤了， 最近比赛或训练的状态不好，每年感冒超过两次，身患过敏或哮喘，或是中断过一段时间训练，准备重新开始，那么再减去5。\n\nc.如果你坚持训练（每周至少四次）达到两年，并且没有遇到上述任何问题，则不用调整。\n\nd. 如果你坚持训练超过两年，没有遇到任何上述问题，并且在比赛中成绩有提高，那么加5。',
  ],
};
