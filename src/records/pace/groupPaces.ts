import {GetSecond, ToPaceFormat} from '@/shell/CommonUtil/times';
import {FULL, FULL_METRES, HALF} from '@/shell/marathon';
import {paceData} from '@/shell/presets/colorGroups';
import type {GroupPaces, PaceGroup, PaceZone} from '@/types/plan';

type PaceName = keyof GroupPaces;

/** What the pace labels of a workout mean in a group named by a colour. */
const COLOR_GROUP_PACES: Partial<Record<string, PaceName>> = {
  Mile: 'mile',
  '5k': 'fiveK',
  '10k': 'tenK',
  Marathon: 'marathon',
  全马: 'marathon',
  Tempo: 'tempo',
  节奏: 'tempo',
  Long: 'home_long',
};

/** And in a group named by a marathon target. */
const MARATHON_GROUP_PACES: Partial<Record<string, PaceName>> = {
  '1k': 'oneK',
  Mile: 'mile',
  '3k': 'threeK',
  '5k': 'fiveK',
  '10k': 'tenK',
  节奏: 'threshold',
  Tempo: 'threshold',
  半马: 'half',
  Half: 'half',
  全马: 'marathon',
  Marathon: 'marathon',
  高氧: 'hyperoxia',
  有氧: 'aerobic',
  恢复: 'recovery',
  Recovery: 'recovery',
};

const namesOf = (paceMode: string | undefined) =>
  paceMode === 'MARATHON' ? MARATHON_GROUP_PACES : COLOR_GROUP_PACES;

export const isPaceName = (paceMode: string | undefined, label: string) =>
  Object.hasOwn(namesOf(paceMode), label);

/**
 * The pace that a label like "节奏" means for a group, if the group has it. A label that is itself a pace comes back as it
 * is.
 */
export function getZizPace(
  paceMode: string | undefined,
  group: Pick<PaceGroup, 'pace'> | null | undefined,
  label: string,
): string | undefined {
  const name = isPaceName(paceMode, label) && namesOf(paceMode)[label];
  if (!name || !group?.pace) return label;
  // No table has a pace for 1 km: those who run that fast run it like a mile.
  return group.pace[name] ?? (name === 'oneK' ? group.pace.mile : undefined);
}

/** Minutes of a marathon target: "315" is 3:15. */
export const targetMinutes = (target: string) => Number(target[0]) * 60 + Number(target.slice(1, 3));

/** What a marathon in so many seconds is worth over other distances, by Riegel's formula; a mile is run faster still. */
export function equalRaces(marathon: number) {
  const race = (km: number) => {
    const seconds = marathon * (km / FULL) ** 1.06;
    return {time: ToPaceFormat(seconds), pace: ToPaceFormat(seconds / km)};
  };
  const [fiveK, tenK, half, full] = [5, 10, HALF, FULL].map(race);
  const milePace = marathon / FULL / 1.3;
  return {
    mile: ToPaceFormat(milePace * 1.609),
    times: {fiveK: fiveK.time, tenK: tenK.time, half: half.time, marathon: full.time},
    paces: {
      mile: ToPaceFormat(milePace),
      fiveK: fiveK.pace,
      tenK: tenK.pace,
      half: half.pace,
      marathon: full.pace,
    },
  };
}

/** The paces and race times that go with a marathon target. */
export function getPaceData(target: string): PaceGroup {
  const minutes = targetMinutes(target);
  const {mile, times, paces} = equalRaces(minutes * 60);
  return {
    name: '我',
    colorNameE: '250',
    color: 'red',
    fontColor: 'white',
    mile,
    ...times,
    pace: {...paces, threshold: getTempoByDaniel(minutes), recovery: getEasyByLine(target)},
  };
}

/** The threshold pace by the formulas of Daniels and Gilbert, of a marathon time in minutes. */
export function getTempoByDaniel(minutes: number): string {
  const speed = FULL_METRES / minutes;
  const uptake = -4.6 + 0.182258 * speed + 0.000104 * speed ** 2;
  const sustained =
    0.8 + 0.1894393 * Math.exp(-0.012778 * minutes) + 0.2989558 * Math.exp(-0.1932605 * minutes);
  const vdot = Math.round((uptake / sustained) * 100) / 100;
  return ToPaceFormat(60_000 / vo2ToPace(0.88 * vdot));
}

/** Metres per minute at an oxygen uptake in ml per kg and minute. */
export function vo2ToPace(uptake: number): number {
  return 29.54 + 5.000663 * uptake - 0.007546 * uptake ** 2;
}

const EASY_PACES = [
  ['245', '4:45'],
  ['300', '5:10'],
  ['315', '5:30'],
  ['330', '6:00'],
  ['345', '6:25'],
  ['400', '6:45'],
  ['415', '7:10'],
  ['430', '7:30'],
  ['445', '7:55'],
  ['500', '8:20'],
  ['515', '8:45'],
  ['530', '9:05'],
  ['545', '9:30'],
  ['600', '9:50'],
].map(([target, pace]) => ({minutes: targetMinutes(target), seconds: GetSecond(pace)}));

/** The easy pace for a marathon target, on the line through its neighbours in the table. */
export function getEasyByLine(target: string): string {
  const minutes = targetMinutes(target);
  const next = EASY_PACES.findIndex(row => row.minutes > minutes);
  const index = next < 0 ? EASY_PACES.length - 1 : Math.max(next, 1);
  const [fast, slow] = EASY_PACES.slice(index - 1, index + 1);
  const part = (minutes - fast.minutes) / (slow.minutes - fast.minutes);
  return ToPaceFormat(Math.trunc(fast.seconds + (slow.seconds - fast.seconds) * part));
}

/** The colour and the icon of a run at a pace. The last zone takes whatever the others don't hold. */
export function getColorByPace(zones: Pick<PaceZone, 'from' | 'to'>[], pace: string) {
  const held =
    pace.length <= 4 ? zones.slice(0, 5).findIndex(({from, to}) => from <= pace && pace <= to) : -1;
  return {
    color: paceData[held < 0 ? 6 : held + 1].color,
    icon: held === 0 || held === 1 ? 'run-fast' : 'run',
  } as const;
}
