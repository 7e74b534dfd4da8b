/*
 * Shows recorded runs in their detail screen, a run typed by hand and the image for sharing.
 * Recorded runs are passed by key alone, so these pictures depend on the sample data being in the
 * store. The typed run is passed whole: its total of 25 is in kilometres, while its rows are in
 * metres.
 */
import type {Routes} from '@/types/routes';
import type {StoredRunDetail} from '@/types/run';
import type {Picture} from '../picture';
import {keyOf, runs} from '../samples';

/**
 * The keys stand in the order of `runs`. The index is 1 whichever run is opened, a place with a
 * key before and after it.
 */
const open = (run: StoredRunDetail) => ({key: keyOf(run), keys: Object.values(runs).map(keyOf), keyIdx: 1});

/**
 * The numbers agree: 9000 over 60 values is the average of 150.
 */
const heart = {total: 9000, count: 60, average: 150, max: 171, min: 120};
/** As older versions of the app stored what was typed. */
const typed: Routes['HandmadeDetail'] = {
  kbn: 'handmade',
  from: 'RESULT_LIST',
  date: '2019-05-01',
  startTimeMilliSecond: Date.parse('2019-05-01T07:00:00+08:00'),
  name: '老城半程马拉松',
  comment: '',
  totalDistance: 25,
  totalSecond: 7500,
  restSecond: 60,
  averagePace: '5:00',
  heartRate_run: heart,
  runList: [
    {distance: 10_000, pace: '5:00', realTime: '50:00', heartRate_run: heart},
    {distance: 10_000, pace: '5:00', realTime: '50:00', heartRate_run: heart},
    {distance: 5000, pace: '5:00', realTime: '25:00'},
  ],
};

/**
 * Buttons are pressed in the order given, so 小计 comes before VDOT. The shared image's numbers fit
 * together as well: 42195 metres in 10760 seconds are 4:15 a kilometre.
 */
export const pictures: Picture[] = [
  {screen: 'LoadDetail', name: '间歇', params: open(runs.intervals)},
  {screen: 'LoadDetail', name: '间歇 编辑', params: open(runs.intervals), press: ['编辑']},
  {screen: 'LoadDetail', name: '间歇 小计', params: open(runs.intervals), press: ['小计']},
  {screen: 'LoadDetail', name: '配速组', params: open(runs.group)},
  {screen: 'LoadDetail', name: '自由跑', params: open(runs.easy)},
  {screen: 'LoadDetail', name: '自由跑 编辑', params: open(runs.easy), press: ['编辑']},
  {screen: 'LoadDetail', name: '马拉松', params: open(runs.marathon)},
  {screen: 'LoadDetail', name: '马拉松 VDOT', params: open(runs.marathon), press: ['小计', 'VDOT']},
  {screen: 'LoadDetail', name: '跑步机', params: open(runs.treadmill)},
  {screen: 'HandmadeDetail', params: typed},
  {
    screen: 'ShareRunImage',
    params: {
      name: '2026年衡水湖国际马拉松赛暨全国锦标赛，第一次跑进三小时，感谢一路上的兔子和所有志愿者们',
      startTime: '2026-07-19 (日) 7:30',
      totalDistance: 42_195,
      averagePace: '4:15',
      totalRunSecond: 10_760,
      heartRate: 162,
    },
  },
];
