import dayjs from 'dayjs';
import {exists} from '@/platform/files';
import {BATCH_IMPORT_DIR} from '@/shell/Constants';
import {GetTrackDetail} from '@/shell/LocalStore';
import type {StoredRunDetail} from '@/types/run';
import {AddNewTrack, isKnownRoute} from '../routes';
import {type AddRun, addRuns, readList, type StoringChoices} from '../runStore';
import {importRun} from '../runStore/importRun';
import {asImported} from '../runStore/words';
import {canMakeKey, getKey} from '../storedForm/keys';
import {DecompressGPSLine_Array2Json} from '../track/line';
import {settleWayPoints} from '../track/wayPoints';
import {canWriteFile, deleteFile, deleteFolder, type Progress} from './folders';
import {type ImportedFiles, idOf, openImportedFiles} from './importedFiles';
import {type Archive, around, gatherFiles, type ImportFile, type Tally} from './importFolder';
import {isListKind, LIST_FILES} from './listFiles';
import {isTrackFileKind, readTrackFile, startsInFuture} from './trackFile';

export type ImportChoices = StoringChoices & {
  /** Days like "2026-05-01"; without one there is no limit. */
  from?: string;
  to?: string;
  /** Delete the files that runs came from, and those whose runs were there already. */
  deletesImported?: boolean;
  deletesKnown?: boolean;
};

export type ImportAnswer = {
  /** 0: done, -1: no right to the files, -2: the store took no more, -99: some files failed; `err` names them. */
  status: 0 | -1 | -2 | -99;
  success: number;
  exist: number;
  err?: string;
  /** The runs are stored, but their list or their shoes couldn't be. */
  isUnfinished?: boolean;
};

/** The store takes no more, so nothing that follows has a chance either. */
class StoreRefusal extends Error {}

const MOST_NAMES = 10;

/**
 * Imports every run file, GPX, TCX, FIT and zip file of a folder and of those in it. Runs are stored one by one as they
 * are read. Files that were imported before are counted and not read.
 */
export async function readBatchFile(
  choices: ImportChoices = {},
  progress?: Progress,
  folder = BATCH_IMPORT_DIR,
): Promise<ImportAnswer> {
  if (!(await canWriteFile())) return {status: -1, success: 0, exist: 0, err: ''};
  const known = await openImportedFiles();
  const {files, archives, tally} = await gatherFiles(folder, known, (done, all) =>
    progress?.(done, all, true),
  );
  const days = new Map((await readList()).map(row => [getKey(row), row.date]));
  let fault: unknown;

  const code = await addRuns(async add => {
    const job: Job = {choices, known, days, tally, add};
    try {
      for (const [index, file] of files.entries()) {
        progress?.(index + 1, files.length);
        await importFile(file, job);
      }
    } catch (error) {
      fault = error;
    }
  });
  for (const archive of archives.reverse()) await settle(archive, choices, known, fault !== undefined);
  await known.save();

  const {success, exist, failed} = tally;
  const answer = (status: ImportAnswer['status'], err?: string): ImportAnswer => ({
    status,
    success,
    exist,
    err,
    isUnfinished: code !== 0 || undefined,
  });
  if (fault instanceof StoreRefusal) return answer(-2, 'can not save detail');
  if (fault) return answer(-99, fault instanceof Error ? fault.message : String(fault));
  return failed.length > 0 ? answer(-99, namesOf(failed)) : answer(0);
}

function namesOf(failed: string[]): string {
  const more = failed.length - MOST_NAMES;
  return [...failed.slice(0, MOST_NAMES), ...(more > 0 ? [`……还有${more}个文件`] : [])].join('\n');
}

type Job = {
  choices: ImportChoices;
  known: ImportedFiles;
  /** The days of the runs that were there before, by their keys. */
  days: Map<string, string>;
  tally: Tally;
  add: AddRun;
};

type Outcome = {
  is: 'success' | 'exist' | 'passedOver' | 'outside';
  /** The key of the file's run. */
  run?: string;
  /** The run refers to the file. */
  isSource?: boolean;
  isList?: boolean;
};

async function importFile(file: ImportFile, job: Job) {
  const {path, extension, archive} = file;
  const {tally, choices} = job;
  const recalled = await recall(file, job);
  const outcome = recalled ?? (await read(file, job).catch(failUnlessRefused));
  // Its run was deleted since the import began, and the file with it.
  if (!outcome && !(await exists(path))) return;
  if (outcome?.run && archive?.isResumed) outcome.isSource = isTrackFileKind(extension);
  const archives = around(archive);
  for (const each of [tally, ...archives.map(other => other.tally)]) {
    if (!outcome) each.failed.push(file.name);
    else each[outcome.is === 'outside' ? 'passedOver' : outcome.is]++;
  }
  for (const each of archives) {
    each.isReadAgain ||= outcome?.is === 'outside';
    each.hasSources ||= !!outcome?.isSource;
    if (outcome?.run && !outcome.isSource) each.runs++;
  }
  const isNews = !recalled || recalled.isSource;
  if (outcome && isNews && outcome.is !== 'outside') await remember(file, outcome, job.known);
  const isUnwanted =
    (outcome?.is === 'success' && !outcome.isList && choices.deletesImported) ||
    (outcome?.is === 'exist' && choices.deletesKnown);
  // What came out of an archive still lies in it.
  if (isUnwanted || (archive && !outcome?.isSource)) await deleteFile(path);
}

function failUnlessRefused(error: unknown): undefined {
  if (error instanceof StoreRefusal) throw error;
}

async function remember({id, path}: ImportFile, {run, isSource, isList}: Outcome, known: ImportedFiles) {
  // The next import finds the source of a run outside its archive.
  await known.add(isSource ? [id, idOf(path)] : [id], path, {run});
  // Should the app be closed before the end, a list still isn't applied twice.
  if (isList) await known.save();
}

/** What became of the file at an earlier import, unless its run has gone since. */
async function recall({id, path}: ImportFile, {known, days, choices}: Job): Promise<Outcome | undefined> {
  const before = await known.find(id, path);
  if (!before?.run) return before && {is: 'passedOver'};
  const day = days.get(before.run);
  return day === undefined ? undefined : {is: isWanted(day, choices) ? 'exist' : 'outside', run: before.run};
}

async function read({path, extension}: ImportFile, job: Job): Promise<Outcome> {
  if (!isTrackFileKind(extension)) return readOwnFile(path, job);
  const file = await readTrackFile(path, extension);
  if (!file) return {is: 'passedOver'};
  if (file.isPlanned) return addRoute(file.run);
  if (startsInFuture(file.run)) throw new Error('开始时间在未来');
  return addRun({...asImported(file.run), filePath: path}, job, job.choices);
}

async function addRoute(planned: StoredRunDetail): Promise<Outcome> {
  const {name, totalMeter = 0, polylines = [], wayPoint = []} = planned;
  const line = DecompressGPSLine_Array2Json(polylines);
  let key = Date.now();
  while (await GetTrackDetail(key)) key++;
  const route = {
    key,
    name: `${name}${dayjs().format('YYYYMMDD_HHmmss')}`,
    totalDistance: totalMeter,
    polylines: line,
    wayPoints: settleWayPoints(line, wayPoint),
    shareStr: '',
    trackId: '',
  };
  if (await isKnownRoute(route)) return {is: 'exist'};
  if ((await AddNewTrack(route)) !== 0) throw new StoreRefusal();
  return {is: 'success'};
}

async function readOwnFile(path: string, job: Job): Promise<Outcome> {
  const {isRunKind, readRunFile, toRun} = await import('./runFile');
  const document = await readRunFile(path);
  if (isListKind(document.kbn)) {
    if ((await LIST_FILES[document.kbn].take(document)) !== 0) throw new StoreRefusal();
    return {is: 'success', isList: true};
  }
  if (!isRunKind(document.kbn)) return {is: 'passedOver'};
  const run = toRun(document);
  if (!run) throw new Error('跑步数据已损坏');
  return addRun(run, job, AS_IT_IS);
}

/** A run file gives a run back as it was stored. */
const AS_IT_IS: StoringChoices = {compressPolyline: false, compressHeartRate: false};

async function addRun(run: StoredRunDetail, {choices, add}: Job, storing: StoringChoices): Promise<Outcome> {
  // Some run files have yet to be added up.
  const hasDistance = run.totalDistance === undefined || Number(run.totalDistance) !== 0;
  if (!run.date || !hasDistance) return {is: 'passedOver'};
  if (!isWanted(run.date, choices)) return {is: 'outside'};
  if (!canMakeKey(run)) throw new Error('日期或开始时间错误');
  const filePath = choices.deletesImported ? undefined : run.filePath;
  const {code, key} = await importRun({...run, filePath}, add, storing);
  if (code < 0) throw new StoreRefusal();
  // A run file has all that there is to know: nobody reads it again.
  const isSource = code === 0 && !!filePath?.startsWith(BATCH_IMPORT_DIR);
  return {is: code === 0 ? 'success' : 'exist', run: key, isSource};
}

const isWanted = (day: string, {from, to}: ImportChoices) => (!from || day >= from) && (!to || day <= to);

/** The folder of an archive stays as long as runs refer to its files; the archive itself, unless all of it was imported. */
async function settle(archive: Archive, choices: ImportChoices, known: ImportedFiles, isCutOff: boolean) {
  const {path, id, folder, outer, hasSources, isReadAgain, runs: exist, tally} = archive;
  const {success, failed} = tally;
  if (!hasSources) await deleteFolder(folder);
  const isAllImported = success > 0 && tally.exist + tally.passedOver + failed.length === 0;
  if (outer || (choices.deletesImported && isAllImported)) {
    await deleteFile(path);
    known.forget(id);
  } else if (!isCutOff && !isReadAgain && failed.length === 0) await known.add([id], path, {exist});
}
