import type {Page} from '@playwright/test';
import type {Picture} from '../picture';

const half = {
  name: '杭州半程马拉松',
  distance: 21.0975,
  distanceName: '半马',
  finishTime: '1:45',
  isGunTime: true,
};

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

/** Two minutes behind the gun, and with one sign that was missed. */
async function race(page: Page) {
  await press(page, '发令枪响');
  await page.clock.runFor(118_000);
  await press(page, '过起跑线');
  for (const sign of ['过1Km', '过2Km', '过3Km']) {
    await page.clock.runFor(297_000);
    await press(page, sign);
  }
  await page.clock.runFor(61_000);
}

const names = ['王小明', '李娜', '陈伟', 'Jonathan', '赵敏', '孙磊', '周杰', '吴芳'];
const track = {
  day: '2026-07-18',
  raceName: '秋季运动会 5000米',
  distance: 5000,
  lapDistance: 400,
  lapCount: 12,
  remainder: 200,
  athletList: names.map((name, index) => ({name, bibNo: String(101 + index)})),
};
const gun = Date.parse(`${track.day}T09:30:00+08:00`);
const clock = (second: number) =>
  `${Math.floor(second / 60)}:${String(Math.round(second) % 60).padStart(2, '0')}`;

/** Gets slower from lap to lap. The last one misses a lap and doesn't finish. */
function athlete(place: number) {
  const missed = place === 7 ? [4, 9, 10, 11, 12] : [];
  const lapList = Array.from({length: 12}, (_, index) => {
    const [lapNo, realRunLap] = [index + 1, index === 0 ? 600 : 400];
    const empty = {lapNo, realRunLap, totalSecond: 0, lapSecond: 0, lapTime: '', lapPace: ''};
    if (missed.includes(lapNo)) return empty;
    const pace = 215 + 6 * place + 3 * Math.sin(lapNo + place) + lapNo;
    const metres = realRunLap + (missed.includes(lapNo - 1) ? 400 : 0);
    const lapSecond = (pace * metres) / 1000;
    return {...empty, lapSecond, lapTime: clock(lapSecond), lapPace: clock(pace)};
  });
  const totalSecond = lapList.reduce((sum, {lapSecond}) => sum + lapSecond, 0);
  const totalDistance = place === 7 ? 3400 : 5000;
  return {
    ...track.athletList[place],
    lapList,
    totalSecond,
    totalDistance,
    averagePace: clock((1000 * totalSecond) / totalDistance),
    curLapNo: place === 7 ? 9 : 13,
    preTotalSecond: totalSecond,
  };
}
const finished = {
  ...track,
  fireTime: '9:30:00',
  fireTimeMillisecond: gun,
  stopTime: '9:55:12',
  athletList: names.map((_, place) => athlete(place)),
};

/** In the third lap, with the help closed. */
async function timeTrack(page: Page) {
  await press(page, 'OK');
  await press(page, '发令');
  for (const lap of [1, 2]) {
    await page.clock.runFor(92_000);
    for (const {bibNo} of track.athletList) {
      await page.clock.runFor(1500);
      await press(page, `${bibNo} 第${lap}圈`);
    }
  }
  await page.clock.runFor(40_000);
}

const list = {STORAGE_KEY_TRACK_RACE_RECODER_1: [finished]};

export const pictures: Picture[] = [
  {screen: 'TrackRaceRecoder_Add', params: undefined, press: ['加名额']},
  {screen: 'TrackRaceRecoder_Run', params: track},
  {screen: 'TrackRaceRecoder_Run', name: '比赛中', params: track, act: timeTrack},
  {screen: 'TrackRaceRecoder_Run', name: '设置', params: track, press: ['OK', '设置']},
  {screen: 'StartRace', name: '设置', params: half, press: ['设置']},
  {screen: 'TrackRaceRecoder_List', name: '空', params: {description: '跑道比赛计时 (工作人员用)'}},
  {screen: 'TrackRaceRecoder_List', params: {description: '跑道比赛计时 (工作人员用)'}, stored: list},
  {screen: 'TrackRaceRecoder_Detail', params: {from: 'RESULT_LIST', data: finished}},
  {
    screen: 'TrackRaceRecoder_Athlet',
    params: {from: 'RESULT_LIST', race: finished, athlet: finished.athletList[7]},
  },
  {screen: 'RaceAdd', params: undefined},
  {screen: 'RaceAdd', name: '加入计划', params: {raceDistance: 21_097}, press: ['加入我的计划']},
  {screen: 'StartRace', params: half},
  {screen: 'StartRace', name: '比赛中', params: half, act: race},
  {
    screen: 'StartRace',
    name: '心率',
    params: half,
    settings: {heartRate_running: true},
    act: async page => {
      await page.getByRole('button', {name: '心率'}).click();
      await press(page, '搜索蓝牙');
      await page.clock.runFor(1100);
      await race(page);
    },
  },
  {
    screen: 'StartRace',
    name: '锁定',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '锁屏');
    },
  },
  {
    screen: 'StartRace',
    name: '校正',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '校正');
    },
  },
  {
    screen: 'StartRace',
    name: '明细',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '跑步明细');
    },
  },
];
