import {
  GetSecondByFinish,
  GetSecondByFinish2,
  parseInt as parseWholeNumber,
  ToPaceFormat,
  ToPaceFormat2,
} from '@/shell/CommonUtil';
import {exact, FULL} from '@/tools/page/figures';

/** How a runner means to run a marathon, or half of it. What was left empty is 0. */
export type PaceBandSettings = {
  /** Official kilometres. */
  distance: number;
  distanceName: string;
  /** Metres that are run besides. */
  alphaDis: number;
  /** "h:mm". */
  finishTime: string;
  startDelayKm: number;
  startDelaySecPerKm: number;
  /** The second half is faster, the same or slower. */
  latterHalf: -1 | 0 | 1;
  latterHalfDelaySecPerKm: number;
  aidDelayKm: number;
  aidDelaySecPerUnit: number;
  /** Kilometres that take longer: "10,15,20". */
  specilKm: string;
  specilDelay: number;
  wall: 0 | 1;
  wallKm: number;
  /** Behind the wall each kilometre loses as much, or more than the one before. */
  afterWallPaceFlag: 'flat' | 'down';
  afterWallDelaySecPerKm: number;
};

export type PaceBandRow = {
  km: number | 'Full' | 'Half';
  second: number;
  time: string;
  totalSecond: number;
  totalTime: string;
  /** Of the last 5 km, where they end; 0 elsewhere. */
  fiveKSecond: number;
  fiveKTime: string;
  /** Metres. */
  dis: number;
  pace: string;
};

export type PaceBandSummary = {msg: string; maxPace: string; minPace: string};

const isFull = ({distance}: PaceBandSettings) => distance === FULL;
const wholeDistance = ({distance, alphaDis}: PaceBandSettings) => exact(distance + alphaDis / 1000);
const chosenKm = ({specilKm}: PaceBandSettings) =>
  specilKm ? specilKm.split(',').map(parseWholeNumber) : [];

const time = (seconds: number) => ToPaceFormat(exact(seconds));

/** What the wall costs in all. */
function wallDelay(settings: PaceBandSettings, km: number): number {
  const {wall, wallKm, afterWallPaceFlag, afterWallDelaySecPerKm: delay} = settings;
  if (!wall || wallKm <= 0 || wallKm >= km) return 0;
  if (afterWallPaceFlag === 'flat') return delay * (km - wallKm);
  let sum = 0;
  for (let at = wallKm + 1; at <= Math.ceil(km); at++) {
    sum += delay * (at - wallKm) * (at <= km ? 1 : km - at + 1);
  }
  return sum;
}

/** The time that is left for running evenly when all delays have had theirs. */
function evenTime(settings: PaceBandSettings, finish: number, km: number): number {
  const {aidDelayKm, latterHalf} = settings;
  const chosen = chosenKm(settings).filter(at => at > 0 && at < km);
  return (
    finish -
    settings.startDelayKm * settings.startDelaySecPerKm -
    settings.latterHalfDelaySecPerKm * (km - Math.floor(km / 2)) * latterHalf -
    (aidDelayKm > 0 ? Math.floor(km / aidDelayKm) * settings.aidDelaySecPerUnit : 0) -
    chosen.length * settings.specilDelay -
    wallDelay(settings, km)
  );
}

/** What a kilometre takes more than the even pace. */
function delayAt(at: number, settings: PaceBandSettings, km: number): number {
  const {wall, wallKm, aidDelayKm, afterWallPaceFlag} = settings;
  const isBehindWall = wall && wallKm > 0 && at > wallKm;
  return (
    (at <= settings.startDelayKm ? settings.startDelaySecPerKm : 0) +
    (at > km / 2 ? settings.latterHalfDelaySecPerKm * settings.latterHalf : 0) +
    (isBehindWall ? settings.afterWallDelaySecPerKm * (afterWallPaceFlag === 'flat' ? 1 : at - wallKm) : 0) +
    (aidDelayKm > 0 && at % aidDelayKm === 0 ? settings.aidDelaySecPerUnit : 0) +
    (chosenKm(settings).includes(at) ? settings.specilDelay : 0)
  );
}

/** A row for each kilometre; the last one takes what remains, so that the plan ends on the target. */
export function createPaceJson(settings: PaceBandSettings): PaceBandRow[] {
  const {distance, alphaDis} = settings;
  const km = wholeDistance(settings);
  const finish = GetSecondByFinish(settings.finishTime);
  const pace = evenTime(settings, finish, km) / km;

  const rows: PaceBandRow[] = [];
  let [total, split] = [0, 0];
  function add(row: Pick<PaceBandRow, 'km' | 'second' | 'dis'>, endsSplit: boolean) {
    total += row.second;
    split += row.second;
    rows.push({
      ...row,
      time: time(row.second),
      totalSecond: total,
      totalTime: ToPaceFormat2(exact(total)),
      fiveKSecond: endsSplit ? split : 0,
      fiveKTime: endsSplit ? time(split) : '',
      pace: time((row.second * 1000) / row.dis),
    });
    if (endsSplit) split = 0;
  }
  for (let at = 1; at <= distance; at++) {
    add({km: at, second: pace + delayAt(at, settings, km), dis: 1000}, at % 5 === 0);
  }
  const name = isFull(settings) ? 'Full' : 'Half';
  const rest = (isFull(settings) ? 195 : 98) + alphaDis;
  add({km: alphaDis === 0 ? name : km, second: finish - total, dis: rest}, true);
  return rows;
}

/** The kilometre at which a runner at an even pace is overtaken; 0 when it isn't seen. */
function catchUpAt({finishTime, distance}: PaceBandSettings, rows: readonly PaceBandRow[]): number {
  const even = GetSecondByFinish(finishTime) / distance;
  const at = rows.slice(0, -1).findIndex(({totalSecond}, row) => totalSecond <= (row + 1) * even);
  return at > 0 ? at + 1 : 0;
}

/** The plan in words. */
export function createMessage(settings: PaceBandSettings, rows: readonly PaceBandRow[]): PaceBandSummary {
  const {finishTime, alphaDis, latterHalf, startDelayKm, aidDelayKm, specilKm, wall, wallKm} = settings;
  const bySpeed = rows
    .map(({pace}) => pace)
    .sort((one, other) => GetSecondByFinish2(one) - GetSecondByFinish2(other));
  const [minPace, maxPace] = [bySpeed[0], bySpeed[bySpeed.length - 1]];
  const caughtAt = catchUpAt(settings, rows);
  const afterWall = settings.afterWallPaceFlag === 'flat' ? '配速稳定' : '越来越慢';
  const firstHalf = isFull(settings) && rows[20].totalSecond + rows[21].second * 0.0975;

  const parts = [
    `${settings.distanceName} 目标完赛成绩${finishTime}   `,
    alphaDis > 0 && `多跑 ${alphaDis} 米\n`,
    latterHalf === 0
      ? '全程匀速\n'
      : `\n后半程配速比前半程 每公里${latterHalf < 0 ? '快' : '慢'}${settings.latterHalfDelaySecPerKm}秒\n`,
    startDelayKm > 0 && `刚起跑的前${startDelayKm}km，每公里配速慢${settings.startDelaySecPerKm}秒\n`,
    aidDelayKm > 0 && `每${aidDelayKm}km补给，需要时间${settings.aidDelaySecPerUnit}秒\n`,
    specilKm && `特定地点（${specilKm}），多消耗${settings.specilDelay}秒\n`,
    wall
      ? `${wallKm}km撞墙后，${afterWall}，每公里掉速${settings.afterWallDelaySecPerKm}秒\n\n`
      : '不会撞墙\n\n',
    firstHalf &&
      `前半程用时 ${ToPaceFormat2(exact(firstHalf))}，后半程用时 ${ToPaceFormat2(exact(GetSecondByFinish(finishTime) - firstHalf))}`,
    `\n最快配速 ${minPace}，最慢配速 ${maxPace}`,
    caughtAt > 0 && `\n第${caughtAt}k追上匀速跑的官方兔子`,
  ];
  return {msg: parts.filter(Boolean).join(''), maxPace, minPace};
}
