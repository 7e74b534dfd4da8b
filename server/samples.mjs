/*
 * What a new store holds, by the names of its collections: enough to open every screen that reads the cloud. Days are
 * counted from today.
 */

const DAY = 86_400_000;
const dayFromNow = days => new Date(Date.now() + days * DAY).toISOString().slice(0, 10);
const year = dayFromNow(0).slice(0, 4);

const date = (day, time) => ({__type: 'Date', iso: `${day} ${time}`});

const workout = (...planList) =>
  JSON.stringify({paceMode: 'MARATHON', planList: planList.map(row => ({planTime: '', rest: 0, ...row}))});
const easy = workout({count: 1, distance: 8000, pace: '恢复'});
const intervals = workout({count: 8, distance: 800, pace: '5k', rest: 120});
const tempo = workout({count: 3, distance: 3000, pace: '节奏', rest: 180});

const venue = {name: '滨江跑道', latitude: 31.19, longitude: 121.455, comment: ''};
const teams = ['300', '330', '400'].map(teamName => ({teamName, limit: 20, needStridon: true}));

const app = os => ({
  os,
  version: '6.08',
  download: '',
  updateStr: '',
  helpURL: '',
  thanks: '感谢每一位跑者。',
  canQR: true,
  canPay: true,
  canCheckVersion: true,
  vipPlanDate: `${dayFromNow(-1)} 09:00:00`,
  raceUpdateDate: `${dayFromNow(-1)} 09:00:00`,
  zizTabUpdateDate: `${dayFromNow(-1)} 09:00:00`,
  stridonDispFrom: `${year}-01-01`,
  stridonDispTo: `${year}-12-31`,
  locationList: JSON.stringify([venue]),
  teamList: JSON.stringify(teams),
});

const event = (no, days, kind, plan) => {
  const day = dayFromNow(days);
  return {
    objectId: `evening${no}`,
    no,
    day,
    kind,
    plan,
    point: kind === '间歇跑',
    commit: true,
    isCancel: false,
    startTime: date(day, '19:00:00'),
    endTime: date(day, '21:00:00'),
    startEntryTime: date(dayFromNow(days - 6), '12:00:00'),
    endEntryTime: date(day, '18:00:00'),
    location: JSON.stringify(venue),
    location2: JSON.stringify({}),
    teamList: JSON.stringify(teams),
    comment: '请量力而行，注意补水。',
    memo: `${kind}，一起跑。`,
  };
};

const MEMBERS = ['江边的风', '阿毛', 'Lily', '老李', '大山', '阿珍', '小雨', '周末长跑'];
const KIND = {1: '耐力跑', 2: '间歇跑', 3: '耐力跑'};

/** Who came to an evening that is over, or wants to come to the next. */
const entries = (no, days, isOver) =>
  MEMBERS.slice(no - 1).map((userName, place) => ({
    userId: `member${MEMBERS.indexOf(userName)}`,
    userName,
    eventId: `evening${no}`,
    eventName: dayFromNow(days) + KIND[no],
    teamName: place === 5 ? '请假' : teams[place % 3].teamName,
    isStridon: place < 3,
    isCancel: place === 5,
    isCheckIn: isOver && place !== 4 && place !== 5,
    isEventEnd: isOver,
    isMan: place % 2 === 0,
    avatar: '',
  }));

const plan = (id, name, isStridon, sortNo) => ({id, name, isStridon, sortNo});
const WEEK = [
  ['恢复跑', easy],
  ['间歇跑', intervals],
  ['恢复跑', easy],
  ['节奏跑', tempo],
];
const planDays = summaryId =>
  Array.from({length: 16}, (_, index) => {
    const [kind, text] = WEEK[index % WEEK.length];
    const point = kind !== '恢复跑';
    return {
      summaryId,
      no: index + 1,
      day: dayFromNow(index * 2 - 8),
      kind,
      memo: kind,
      week: '',
      point,
      plan: text,
    };
  });

const race = (days, name, fullName, size) => ({
  year: Number(dayFromNow(days).slice(0, 4)),
  name,
  fullName,
  day: dayFromNow(days),
  time: '07:30',
  size,
  url: '',
  logoURL: '',
  confirm: true,
  publish: true,
  isCancel: false,
});

/** An article, which the stand-in itself shows: see `articles.mjs`. */
const topic = (classId, sortNo, title, subTitle, ...paragraphs) => ({
  classId,
  sortNo,
  title,
  subTitle,
  url: `{server}/articles/${classId}/${sortNo}`,
  paragraphs,
});

export const samples = () => ({
  app: [app('android'), app('ios')],
  speedRunAdmin: [
    event(1, -9, '耐力跑', tempo),
    event(2, -5, '间歇跑', intervals),
    event(3, 2, '耐力跑', tempo),
    event(4, 5, '间歇跑', intervals),
  ],
  entry: [...entries(1, -9, true), ...entries(2, -5, true), ...entries(3, 2, false)],
  device: MEMBERS.map((nickName, place) => ({
    objectId: `member${place}`,
    nickName,
    os: place % 3 ? 'android' : 'ios',
    version: '6.08',
    count: 1,
    isMorvel: place < 6,
    isStridon: place < 2,
  })),
  zizPlanSummary: [
    plan(`runner${year}`, '当前计划', false, 1),
    plan('runner-half', '半马计划', false, 2),
    plan(`stridon${year}`, '当前计划', true, 1),
  ],
  zizPlanDetail: [`runner${year}`, 'runner-half', `stridon${year}`].flatMap(planDays),
  marathon: [
    race(-20, '山城半马', '山城半程马拉松赛', '1万人'),
    race(-6, '老街夜跑', '老街城市夜跑', '3千人'),
    race(5, '森林越野', '森林公园越野赛', '1千5百人'),
    race(12, '江边马拉松', '江边国际马拉松赛', '2万人'),
    race(40, '湖畔半马', '湖畔半程马拉松赛', '8千人'),
    race(40, '海岸十公里', '海岸十公里精英赛', '5千人'),
    race(54, '平原马拉松', '平原马拉松赛', '2万人'),
    race(75, '古城马拉松', '古城马拉松赛', '3万人'),
    race(96, '梅花半马', '梅花半程马拉松赛', '1万2千人'),
  ],
  category: [
    {className: '跑步基础', classId: 'runbasic', amount: 4, sortKbn: 'desc', all: 0, sortNo: 1},
    {className: '赛前赛后', classId: 'race', amount: 2, sortKbn: 'asc', all: 1, sortNo: 2},
  ],
  topic: [
    topic(
      'runbasic',
      1,
      '怎样开始跑步',
      '先跑走交替，再连续跑',
      '每周三次，每次半小时：跑一分钟，走两分钟。呼吸平稳到还能说话，就是合适的速度。',
      '每周把跑的部分加长一点，六到八周后，多数人可以连续跑半小时。',
    ),
    topic(
      'runbasic',
      2,
      '配速和心率',
      '两把尺子，量同一件事',
      '配速说的是跑得多快，心率说的是身体有多累。天热、上坡、没睡好的时候，同样的配速心率会更高。',
      '轻松跑看心率，间歇跑看配速。',
    ),
    topic(
      'runbasic',
      3,
      '跑前热身',
      '五分钟就够',
      '先慢跑或快走五分钟，再做几次高抬腿和摆腿，最后加速跑两三次，每次不到一百米。',
    ),
    topic(
      'runbasic',
      4,
      '什么时候换跑鞋',
      '看里程，也看鞋底',
      '多数跑鞋能跑六百到一千公里。鞋底磨平、踩上去发硬，就该换了。新鞋先短距离穿几次。',
    ),
    topic(
      'race',
      1,
      '比赛前一天',
      '不试新东西',
      '早点领装备，把号码布别好，鞋子、衣服、补给放在一起。晚饭吃平时吃惯的东西。',
      '睡不着也没关系，前两天睡好更要紧。',
    ),
    topic(
      'race',
      2,
      '赛后三天',
      '慢慢动起来',
      '冲线后继续走一会儿，补水，吃点东西。第二天散步，第三天可以轻松跑二十分钟。',
    ),
  ],
  activity: [
    {id: 5001, name: '晨跑', start: `${dayFromNow(-1)} 06:30:00`, km: 8.2, pace: 345},
    {id: 5002, name: '夜跑', start: `${dayFromNow(-3)} 20:10:00`, km: 5, pace: 330},
    {id: 5003, name: '热身', start: `${dayFromNow(-3)} 19:20:00`, km: 2.4, pace: 390},
    {id: 5004, name: '跑步机', start: `${dayFromNow(-6)} 12:15:00`, km: 6, pace: 360, isIndoor: true},
  ],
});
