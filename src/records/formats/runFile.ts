import {readText, writeText} from '../../platform/files';
import type {StoredRunDetail} from '../../types/run';
import {fits, isFlat, isId, isNumber, isPoint, PLAN_ROWS, plain, type Shape} from './shapes';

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
  const document: unknown = JSON.parse(new TextDecoder().decode(bytes));
  if (!isDocument(document)) throw new Error('不是 pace 文件');
  return document;
}

const isDocument = (value: unknown): value is {kbn: string} =>
  fits(value, {}) && typeof Reflect.get(Object(value), 'kbn') === 'string';

export const isRunKind = (kbn: string) =>
  ['ziz', 'free', 'race', 'time', 'handmade', 'hand-time'].includes(kbn);

const RUN: Shape = {
  ...plain('date', 'name', 'comment', 'shoeName', 'yjxDesc', 'author', 'trackName', 'filePath'),
  ...plain('distance', 'totalMeter', 'totalDistance', 'totalSecond', 'totalTime', 'averagePace'),
  ...plain('color', 'fontColor', 'colorNameE', 'distanceName', 'finishTime', 'fireTime', 'startTime'),
  shoeId: isId,
  yjxId: isId,
  yjxIds: [isId],
  objectId: isId,
  deviceId: isId,
  planList: PLAN_ROWS,
  resultList: [
    {
      ...plain('no', 'group', 'distance', 'pace', 'rest', 'cadence', 'planRunSecond'),
      ...plain('realDistance', 'realDistanceGPS', 'realRunSecond', 'realRestSecond'),
      heartRate_run: isFlat,
      heartRate_rest: isFlat,
      split: [isFlat],
    },
  ],
  paceList: [isFlat],
  runList: [isFlat],
  last1k: isFlat,
  modifyHistory: [() => true],
  polylines: [[isPoint]],
  kmMarkers: [isPoint],
  wayPoint: [isPoint],
  ele: isFlat,
  heartRateData: [value => value === null || isNumber(value)],
  heartRateGroup: isNumber,
  heartRateLength: isNumber,
  maxHRList: [isFlat],
  heartRate_run: isFlat,
  heartRate_rest: isFlat,
  zoneCountRun: [isNumber],
  zoneCountRest: [isNumber],
  zone: [isFlat],
};

/** Whether a document from elsewhere has the form of a run. */
export const isRun = (document: {kbn: string}): document is StoredRunDetail =>
  isRunKind(document.kbn) && fits(document, RUN);
