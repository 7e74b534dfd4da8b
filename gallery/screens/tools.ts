import type {Picture, Stored} from '../picture';

function time(name: string, text: string) {
  const [seconds, minutes, hours = ''] = text.split(':').reverse();
  return {[`${name}_hours`]: hours, [`${name}_minutes`]: minutes, [`${name}_seconds`]: seconds};
}

/** What a runner has typed into the tools. */
const typed = {
  oldWeight: '70',
  newWeight: '65.5',
  oldTmp: '15',
  newTmp: '22',
  input_vo2max: '49.7',
  minute12: '2800',
  maf_minutes: '6',
  maf_seconds: '05',
  riegelDistance: '10000',
  ...time('riegel', '0:45:00'),
  ...time('graph_1500m', '6:02'),
  ...time('graph_1600m', '7:00'),
  ...time('graph_3km', '12:40'),
  ...time('graph_5km', '21:50'),
  ...time('graph_10km', '0:45:10'),
  ...time('graph_half', '1:41:30'),
  ...time('graph_full', '3:38:20'),
  ...time('pace', '5:30'),
  quantity_Month: '200',
  input_trainDays: '20',
  intput_raceTimes: '5',
  weight: '65.5',
  height: '172',
  age: '38',
};

export const stored: Stored = {
  STORAGE_KEY_TOOL_LIST_DATA_1: typed,
  STORAGE_TIME_LIST_KEY_1: {
    timeList: [
      {name: 'MagicMile', full: '3:59:59', half: '1:50:46', tenK: '50:19', fiveK: '23:36'},
      {name: 'RiegelTime', full: '3:27:01', half: '1:39:17', tenK: '45:00', fiveK: '21:35'},
      {name: 'MAF', full: '3:42:15', half: '', tenK: '', fiveK: '22:46'},
    ],
  },
};

const tool = (description: string) => ({params: {description, from: 'TOOL_LIST' as const}});

export const pictures: Picture[] = [
  {
    screen: 'MainTab',
    name: '工具',
    params: {screen: '工具', params: {processJson: {kbn: 'null', state: null, props: null}}},
  },
  {screen: 'Time_All', ...tool('预测成绩汇总')},
  {screen: 'TrackSec2Pace', ...tool('跑道秒数⇒配速')},
  {screen: 'FreePaceTable', params: {}, act: page => page.getByRole('tab', {name: '目标成绩⇒配速'}).click()},
  {screen: 'Weight', ...tool('预测成绩之1 体重和温度变化')},
  {screen: 'MagicMile', ...tool('预测成绩之2 Mile公式')},
  {screen: 'Time_3k', ...tool('预测成绩之3 3K公式')},
  {screen: 'Time_Minute12', ...tool('预测成绩之4 12分钟跑')},
  {screen: 'Time_5k', ...tool('预测成绩之5 5K公式')},
  {screen: 'RiegelTime', ...tool('预测成绩之6 任意距离公式')},
  {screen: 'DanielTime', ...tool('预测成绩之7 跑力公式')},
  {screen: 'Runners', ...tool('预测成绩之8 耐力系数公式')},
  {screen: 'Graph', ...tool('预测成绩之9 直线近似公式')},
  {screen: 'Time_Half', ...tool('预测成绩之10 半程公式')},
  {screen: 'Time_Quantity', ...tool('预测成绩之11 跑量公式')},
  {screen: 'MAF', ...tool('预测成绩之12 MAF大法')},
  {screen: 'Time_Vo2max', ...tool('预测成绩之13 Vo2max')},
  {screen: 'Pace_Daniel', ...tool('训练配速')},
];
