import {GetSecondByFinish2, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL, FULL_METRES, HALF, HALF_METRES} from '@/shell/marathon';
import {COLUMNS, ROWS} from './table';

export {getTrainPaceMsg} from './trainingTexts';

type Column = (typeof COLUMNS)[number];
/** Seconds; missing where the table has none. */
type VdotRow = {[Name in Column]?: number};

type RaceTime = {
  /** Metres. */
  distance: number;
  name: string;
  time: string;
  pace: string;
  /** Whether screens list the row. */
  visiable: boolean;
};

export type VdotResult = {
  /** The empty text when there is none. */
  vot: number | '';
  timeList: RaceTime[];
  trainPaceList: {name: string; pace: string}[];
  /** The time lies outside the table. */
  error?: true;
  msg?: string;
};

const RACES = [
  {column: 'vot_1500m', distance: 1500, km: 1.5, name: '1500m'},
  {column: 'vot_5km', distance: 5000, km: 5, name: '5km'},
  {column: 'vot_10km', distance: 10_000, km: 10, name: '10km'},
  {column: 'vot_15km', distance: 15_000, km: 15, name: '15km'},
  {column: 'vot_half', distance: HALF_METRES, km: HALF, name: 'Half'},
  {column: 'vot_full', distance: FULL_METRES, km: FULL, name: 'Full'},
] as const;

function cellSeconds(cell: string): number | undefined {
  if (cell === '-') return undefined;
  const [time, tenths = '0'] = cell.split('.');
  return GetSecondByFinish2(time.replace("'", time.startsWith("'") ? '0:' : ':')) + Number(tenths) / 10;
}

let table: VdotRow[] = [];

/** Read only when first needed: most starts of the app never do. */
function vdotTable(): VdotRow[] {
  if (table.length === 0) {
    table = ROWS.map(row => {
      const cells = row.split(' ');
      return {
        ...Object.fromEntries(COLUMNS.map((column, index) => [column, cellSeconds(cells[index])])),
        vot_array: Number(cells[0]),
      };
    });
  }
  return table;
}

const isHalf = (metres: number) => metres >= HALF_METRES - 1 && metres <= HALF_METRES;

function result(vot: number | '', at: (column: Column) => number | undefined): VdotResult {
  const pace = (column: Column, km = 1) => {
    const seconds = at(column);
    return seconds === undefined ? '' : ToPaceFormat(seconds / km);
  };
  const easy = [pace('easy_1'), pace('easy_2')].filter(Boolean);
  return {
    vot,
    timeList: RACES.map(({column, distance, km, name}) => ({
      distance,
      name,
      time: pace(column),
      pace: pace(column, km),
      visiable: distance !== 1500,
    })),
    trainPaceList: [
      {name: 'E 强度', pace: easy.join(' - ')},
      {name: 'M 强度', pace: pace('marathon')},
      {name: 'T 强度', pace: pace('threshold')},
      {
        name: 'I 强度',
        pace: pace('interval_1200', 1.2) || pace('interval_1000') || pace('interval_400', 0.4),
      },
      {
        name: 'R 强度',
        pace: pace('repetition_600', 0.6) || pace('repetition_400', 0.4) || pace('repetition_200', 0.2),
      },
    ],
  };
}

/** The VDOT of a race over one of the table's distances, with the times and training paces that go with it. */
export function getVOT(metres: number, seconds: number | undefined): VdotResult {
  const nothing = result('', () => undefined);
  const race = RACES.find(
    ({distance}) => distance === metres || (distance === HALF_METRES && isHalf(metres)),
  );
  if (!race || seconds === undefined || Number.isNaN(seconds)) return nothing;

  const rows = vdotTable();
  const raceTime = (index: number) => rows[index][race.column] ?? 0;
  if (seconds > raceTime(0) || seconds < raceTime(rows.length - 1)) {
    return {...nothing, error: true, msg: `输入的时间超出了本公式的计算范围 ${metres},${seconds}`};
  }

  // The table's fastest time has no row below it and is the far end of the last step.
  const faster = rows.findIndex((_, index) => raceTime(index) < seconds);
  const index = faster < 0 ? rows.length - 2 : faster - 1;
  const fraction = (raceTime(index) - seconds) / (raceTime(index) - raceTime(index + 1));
  const at = (column: Column) => {
    const [slow, fast] = [rows[index][column], rows[index + 1][column]];
    return slow === undefined || fast === undefined ? undefined : slow - (slow - fast) * fraction;
  };
  return result(Math.round((at('vot_array') ?? 0) * 100) / 100, at);
}
