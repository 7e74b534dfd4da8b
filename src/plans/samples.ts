/*
 * Holds the starter workouts as plain data, built once when the module loads. Small helpers put
 * the rows together: row makes a plain one, timed one that lasts a given time, repeat a bracketed
 * group, and sample wraps them with a name and shared defaults. The entries have no key, so
 * whoever adds them to a list has to give them one.
 */
import type {GenericPlan} from '@/types/catalog';
import type {PlanItem} from '@/types/plan';

/**
 * A rest of 0 is kept, while a missing one leaves the field out altogether. Fields in `more` win
 * over count, distance and pace, but a given `rest` wins over `more`. For timed rows the distance
 * has to fit the time: 1935 metres in 10:00 is 310 seconds a kilometre.
 */
const row = (count: number, distance: number, pace: string, rest?: number, more?: PlanItem): PlanItem => ({
  count,
  distance,
  pace,
  ...more,
  ...(rest !== undefined && {rest}),
});

/** A row that lasts `planTime`; its distance is what the sample's own pace makes of it. */
const timed = (count: number, planTime: string, distance: number, pace: string, rest?: number) =>
  row(count, distance, pace, rest, {planTime, timeMode: true});

/**
 * The group stays a flat list: an opening marker that carries the number of passes, the rows
 * flagged as inside, and a closing marker. 5*(1200+400) thus gives four items, not ten. The
 * markers have distance 0, and the rows are copied, so the arguments stay unchanged.
 */
const repeat = (passes: number, ...rows: PlanItem[]): PlanItem[] => [
  {count: passes, distance: 0, repeatStart: true},
  ...rows.map(inside => ({...inside, isRepeat: true})),
  {count: 2, distance: 0, repeatEnd: true},
];

/**
 * A sample that needs another `kbn` spreads the result and sets its own after it, as the first
 * entry does.
 */
const sample = (name: string, ...plan: PlanItem[]): Omit<GenericPlan, 'key'> => ({
  kbn: 'ziz',
  name,
  paceMode: 'MARATHON',
  plan,
});

/** Workouts that every runner starts with. */
export const SAMPLES: Omit<GenericPlan, 'key'>[] = [
  {
    ...sample(
      '半马130',
      row(21, 1000, '4:16', 0, {planTime: '4:16', second1k: 256, time1k: '4:16', timeMode: false}),
      row(1, 98, '4:15', 0, {planTime: '0:25', second1k: 255, time1k: '4:15'}),
    ),
    kbn: 'free',
  },
  sample('20*400@5k', row(20, 400, '5k', 120, {planTime: '1:40', second1k: 250, time1k: '4:10'})),
  sample(
    '12*600@5k\r\n含热身和放松',
    timed(1, '10:00', 1935, '恢复', 360),
    row(12, 600, '5k', 120, {planTime: '2:15'}),
    timed(1, '10:00', 1935, '恢复'),
  ),
  sample('亚索800\n10*800@5k', row(10, 800, '5k', 180)),
  sample('10*1000@10k', row(10, 1000, '10k', 120)),
  sample(
    '8*1200 渐进配速',
    row(2, 1200, '半马', 120, {planTime: '4:55'}),
    row(2, 1200, '节奏', 120, {planTime: '4:50'}),
    row(2, 1200, '10k', 150, {planTime: '4:42'}),
    row(2, 1200, '5k', 180, {planTime: '4:42'}),
  ),
  sample('6*1600@10k', row(6, 1600, '10k', 180, {planTime: '6:16'})),
  sample('5*2000@10k', row(5, 2000, '10k', 210, {planTime: '6:16'})),
  sample('3*3000@10k', row(3, 3000, '10k', 240)),
  sample('2*5000@节奏', row(2, 5000, '节奏', 360)),
  sample('5*(1200@10k+400@5k)', ...repeat(5, row(1, 1200, '10k', 90), row(1, 400, '5k', 180))),
  sample(
    '1600,1200,800,800,1200,1600',
    row(1, 1600, '10k', 180),
    row(1, 1200, '10k', 180, {plusMinus: -5}),
    row(1, 800, '5k', 180),
    row(1, 800, '5k', 180),
    row(1, 1200, '10k', 180, {plusMinus: -5}),
    row(1, 1600, '10k', 0),
  ),
  sample(
    '4k,3k,2k,1k@半马',
    row(1, 4000, '半马', 150, {planTime: '4:06'}),
    row(1, 3000, '半马', 120, {planTime: '4:06'}),
    row(1, 2000, '半马', 90, {planTime: '4:06'}),
    row(1, 1000, '半马', 0, {planTime: '4:06'}),
  ),
  sample(
    '4k,3k,2k,1k\n渐进配速',
    row(1, 4000, '全马', 600),
    row(1, 3000, '半马', 360),
    row(1, 2000, '10k', 180),
    row(1, 1000, '5k'),
  ),
  sample(
    '20分钟@半马+6*400@10K',
    timed(1, '20:00', 4878, '半马', 300),
    row(6, 400, '10k', 90, {planTime: '1:34'}),
  ),
  sample(
    '3*10分@节奏+4*400@10k',
    timed(3, '10:00', 2479, '节奏', 300),
    row(4, 400, '10k', 120, {planTime: '1:34'}),
  ),
  sample(
    '30分钟@全马+4*1200@10K',
    timed(1, '30:00', 7031, '全马', 300),
    row(4, 1200, '10k', 120, {planTime: '4:42'}),
  ),
  sample(
    '法特莱克\n6*(2k@半马+\n400@恢复)',
    ...repeat(6, row(1, 2000, '半马', 0, {planTime: '8:12'}), row(1, 400, '恢复', 0, {planTime: '2:04'})),
  ),
];
