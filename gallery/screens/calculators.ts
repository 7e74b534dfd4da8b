/*
 * Shows the calculators with their fields filled in. What was typed lies in a single document, and
 * as `stored` is exported, the runner of the gallery gives it to each picture of this folder. The
 * entries themselves carry little more than the title that the app's list would pass on.
 */
import type {Picture, Stored} from '../picture';

/**
 * Reads the text from its end, so that the hours may be left out, but minutes and seconds may not.
 * `time('pace', '6:00', '1')` gives `pace_minutes1` as `6`, `pace_seconds1` as `00` and an empty
 * `pace_hours1`.
 */
function time(name: string, text: string, end = '') {
  const [seconds, minutes, hours = ''] = text.split(':').reverse();
  return {
    [`${name}_hours${end}`]: hours,
    [`${name}_minutes${end}`]: minutes,
    [`${name}_seconds${end}`]: seconds,
  };
}

export const stored: Stored = {
  STORAGE_KEY_TOOL_LIST_DATA_1: {
    weight: '65.5',
    height: '172',
    age: '38',
    fatRate: '18',
    maxHR: '185',
    restHR: '55',
    freeHRR1: '65',
    freeHRR2: '85',
    freeRate3: '150',
    minute12: '2800',
    circleLength: '400',
    ...time('chase', '20:00'),
    ...time('pace', '6:00', '1'),
    ...time('pace', '5:00', '2'),
    ...time('delay', '5:00'),
    ...time('time', '4:00:00', '1'),
    ...time('time', '3:30:00', '2'),
    d2: '10000',
    stride: '120',
    frequency: '180',
    ...time('graph_full', '3:38:20'),
  },
};

/**
 * `as const` keeps `from` a literal, which the type of the params asks for.
 */
const tool = (description: string) => ({params: {description, from: 'TOOL_LIST' as const}});

export const pictures: Picture[] = [
  {screen: 'StrideFrequency2Pace', ...tool('🏃 步幅 - 步频 - 配速')},
  {screen: 'BikeSpeed', ...tool('🚴\u200d 自行车速度')},
  {screen: 'Chase1', ...tool('套圈问题之1 多久套圈')},
  {screen: 'Chase2', ...tool('套圈问题之2 套圈配速')},
  {screen: 'Chase3', ...tool('追击问题之1 多远追上')},
  {
    screen: 'Chase3',
    name: '完赛时间',
    ...tool('追击问题之1 多远追上'),
    // The same params as the picture before; the other tab is what makes it different.
    act: page => page.getByRole('tab', {name: '已知完赛时间'}).click(),
  },
  {screen: 'Chase4', ...tool('追击问题之2 多快追上')},
  {screen: 'ChinaMarathonProGrade', ...tool('🏃 中国田径运动员技术等级')},
  {screen: 'ChinaMarathonAmateurGrade', ...tool('🏃 中国田协大众选手等级')},
  {
    screen: 'ChinaSwimProGrade',
    ...tool('🏊\u200d 中国游泳运动员技术等级'),
    act: page => page.getByRole('radio', {name: '自由泳'}).click(),
  },
  {screen: 'HeartVo2max', ...tool('最大摄氧量与心率')},
  {screen: 'Minute12', ...tool('最大摄氧量与12分钟跑')},
  {screen: 'HeartTrain', ...tool('运动强度与心率')},
  {screen: 'BMI', ...tool('体质指数(BMI)')},
  {screen: 'BEE', ...tool('基础代谢量')},
  {screen: 'Glykogen', ...tool('体内糖原储备量')},
  {screen: 'BQ', ...tool('波士顿马拉松')},
  {screen: 'WorldRecord', ...tool('马拉松世界纪录')},
  {screen: 'AgeRecord', ...tool('各年龄的马拉松纪录')},
];
