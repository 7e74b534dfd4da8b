import {readStart, readText, writeText} from '@/platform/files';
import type {StoredRunDetail} from '@/types/run';
import {fits, isFlat, isId, isNumber, isPoint, numbers, PLAN_ROWS, plain, type Shape, texts} from './shapes';

/*
 * The app's own file, ".pace": a JSON document, Base64 of its UTF-8. It holds a run as it lies in the store, or one of
 * the runner's lists.
 */

/** Arguments that a function can take. */
const PIECE = 4096;

export async function writeRunFile(path: string, document: string): Promise<void> {
  const bytes = new TextEncoder().encode(document);
  let binary = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    binary += String.fromCharCode(...bytes.subarray(start, start + PIECE));
  }
  await writeText(path, btoa(binary));
}

/** Rejects when the file is no run file. */
export async function readRunFile(path: string): Promise<{kbn: string}> {
  const binary = atob(await readText(path));
  const bytes = Uint8Array.from(binary, character => character.charCodeAt(0));
  const text = new TextDecoder().decode(bytes);
  const document: unknown = JSON.parse(text);
  if (!isDocument(document)) throw new Error('不是 pace 文件');
  // Plans hold rows of workouts, as runs do.
  return isRunKind(document.kbn) || document.kbn === 'plan' ? JSON.parse(text, tidy) : document;
}

const SHOE_LIST = btoa('{"kbn":"shoe');

/** Told by the first letters, so that many files can be looked through. */
export async function isShoeList(path: string): Promise<boolean> {
  return String.fromCharCode(...(await readStart(path, SHOE_LIST.length))) === SHOE_LIST;
}

/** The run in a document from elsewhere, whatever version of the app wrote it; null when it is none. */
export function toRun(document: unknown): StoredRunDetail | null {
  const run: unknown = JSON.parse(JSON.stringify(document), tidy);
  return isDocument(run) && isRun(run) ? run : null;
}

const isDocument = (value: unknown): value is {kbn: string} =>
  fits(value, {}) && typeof Reflect.get(Object(value), 'kbn') === 'string';

/** Figures of runs and of their laps. */
const FIGURES = [
  'totalMeter',
  'totalSecond',
  'distance',
  'planRunSecond',
  'realDistance',
  'realDistanceGPS',
  'realRunSecond',
  'realRestSecond',
  'cadence',
];

/** Old files have texts in place of some numbers, and null or an empty text where there is nothing. */
function tidy(this: unknown, field: string, value: unknown): unknown {
  if (Array.isArray(this)) return value;
  if (value === null) return undefined;
  if (!FIGURES.includes(field) || typeof value !== 'string') return value;
  return value === '' ? undefined : Number(value);
}

export const isRunKind = (kbn: string) =>
  ['ziz', 'free', 'race', 'time', 'handmade', 'hand-time'].includes(kbn);

const HEART_RATE: Shape = {...numbers('total', 'count'), ...plain('average', 'max', 'min')};
const RACE_KILOMETRE: Shape = {
  ...texts('name', 'planTime', 'realTime', 'cur1kTime', 'delay', 'delayFlag', 'totalTime', 'averagePace'),
  ...plain('Nk', 'planSecond', 'realSecond'),
};

const RUN: Shape = {
  ...texts('date', 'name', 'comment', 'shoeName', 'yjxDesc', 'author', 'trackName', 'filePath'),
  ...texts('totalTime', 'averagePace', 'color', 'fontColor', 'colorNameE', 'distanceName', 'finishTime'),
  ...numbers(...FIGURES),
  ...plain('totalDistance', 'fireTime', 'startTime'),
  shoeId: isId,
  yjxId: isId,
  yjxIds: [isId],
  objectId: isId,
  deviceId: isId,
  copiesOfParts: [isId],
  planList: PLAN_ROWS,
  resultList: [
    {
      ...texts('no', 'pace'),
      ...numbers(...FIGURES),
      ...plain('group', 'rest'),
      heartRate_run: HEART_RATE,
      heartRate_rest: HEART_RATE,
      split: [numbers('dis', 'sec')],
    },
  ],
  paceList: [RACE_KILOMETRE],
  runList: [{...numbers(...FIGURES), ...texts('pace', 'realTime')}],
  last1k: RACE_KILOMETRE,
  modifyHistory: [() => true],
  polylines: [[isPoint]],
  kmMarkers: [isPoint],
  wayPoint: [isPoint],
  ele: isFlat,
  heartRateData: [value => value === null || isNumber(value)],
  heartRateGroup: isNumber,
  heartRateLength: isNumber,
  maxHRList: [numbers('val', 'sec')],
  heartRate_run: HEART_RATE,
  heartRate_rest: HEART_RATE,
  zoneCountRun: [isNumber],
  zoneCountRest: [isNumber],
  zone: [isFlat],
};

/** Whether a document from elsewhere has the form of a run. */
export const isRun = (document: {kbn: string}): document is StoredRunDetail =>
  isRunKind(document.kbn) && fits(document, RUN);
