import dayjs from 'dayjs';
import {listFolder} from '@/platform/files';
import {showMessage} from '@/platform/message';
import {GetFileExt, GetFileName} from '@/shell/CommonUtil';
import {BATCH_IMPORT_DIR, STRIDON_RUN_EXT, ZIP_EXT} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {GetTrackDetail} from '@/shell/LocalStore';
import type {StoredRunDetail} from '@/types/run';
import {AddNewTrack} from '../routes';
import {saveDetail2LocalResult} from '../runStore/upkeep';
import {canMakeKey} from '../storedForm/keys';
import {DecompressGPSLine_Array2Json} from '../track/line';
import {canWriteFile, deleteFile, freePath, join, type Progress} from './folders';
import {isListKind, LIST_FILES} from './listFiles';
import {isTrackFileKind, readTrackFile, type TrackFileKind} from './trackFile';

export type ImportAnswer = {
  /** 0: done, -1: no right to the files, -2: the store took no more, -99: some files failed; `err` names them. */
  status: 0 | -1 | -2 | -99;
  success: number;
  exist: number;
  err?: string;
};

/** What has become of the files of a folder. */
type Tally = {success: number; exist: number; passedOver: number; failed: string[]};
const newTally = (): Tally => ({success: 0, exist: 0, passedOver: 0, failed: []});

/** The store takes no more, so nothing that follows has a chance either. */
class StoreRefusal extends Error {}

/** Archives within archives: one that holds itself has no end. */
const DEEPEST_ZIP = 3;

/**
 * Imports every run file, GPX, TCX, FIT and zip file of a folder and of those in it. The choices of the import (days,
 * deletion of files) and the files handled so far are in `GlobalState`. Runs are stored one by one as they are read.
 */
export async function readBatchFile(progress?: Progress, folder = BATCH_IMPORT_DIR): Promise<ImportAnswer> {
  const tally = newTally();
  const answer = (status: ImportAnswer['status'], err?: string): ImportAnswer => {
    if (status !== 0) progress?.(1, 1);
    return {status, success: tally.success, exist: tally.exist, err};
  };
  if (!(await canWriteFile())) return answer(-1, 'NO Permission');
  try {
    await importFolder(folder, tally, 0, progress);
  } catch (error) {
    if (error instanceof StoreRefusal) return answer(-2, 'can not save detail');
    return answer(-99, error instanceof Error ? error.message : String(error));
  }
  return tally.failed.length > 0 ? answer(-99, tally.failed.join('\n')) : answer(0);
}

/** Systems put files and folders of their own beside the user's. */
const isHidden = (path: string) => path.split('/').some(name => name.startsWith('.') || name === '__MACOSX');

const isImported = (extension: string) =>
  isTrackFileKind(extension) || extension === STRIDON_RUN_EXT || extension === ZIP_EXT;

async function importFolder(folder: string, tally: Tally, zipDepth: number, progress?: Progress) {
  GlobalState.importFileList ??= {};
  const handled = GlobalState.importFileList;
  const entries = await listFolder(folder);
  for (const [index, {name, isFolder}] of entries.entries()) {
    const path = join(folder, name);
    const extension = GetFileExt(name);
    if (handled[path] || isHidden(name)) continue;
    progress?.(index + 1, entries.length, extension === ZIP_EXT);
    if (!isFolder && !isImported(extension)) continue;
    if (!isFolder) handled[path] = true;
    try {
      if (isFolder) await importFolder(path, tally, zipDepth, progress);
      else if (extension === ZIP_EXT) await importZip(path, tally, zipDepth, progress);
      else if (isTrackFileKind(extension)) await importTrackFile(path, extension, tally);
      else await importRunFile(path, tally);
    } catch (error) {
      if (error instanceof StoreRefusal) throw error;
      tally.failed.push(name);
    }
  }
}

/** What the archive holds is unpacked into a folder beside it, which stays as long as runs refer to its files. */
async function importZip(path: string, tally: Tally, zipDepth: number, progress?: Progress) {
  const {autoDeleteSuccess} = GlobalState;
  const name = GetFileName(path);
  const parent = path.slice(0, -name.length);
  const folder = await freePath(join(parent, name.toLowerCase().replace(/\.zip$/, '')));
  const inside = newTally();
  try {
    if (zipDepth >= DEEPEST_ZIP) throw new Error('压缩包套得太深');
    const {extractZip} = await import('./zip');
    const others = await extractZip(path, folder, entry => !isHidden(entry) && isImported(GetFileExt(entry)));
    inside.passedOver += others.filter(entry => !isHidden(entry)).length;
    await importFolder(folder, inside, zipDepth + 1, progress);
  } catch (error) {
    if (error instanceof StoreRefusal) throw error;
    if (zipDepth === 0)
      showMessage(`\n${name}解压失败 \n${error instanceof Error ? error.message : error}\n`);
    inside.failed.push(name);
  } finally {
    tally.success += inside.success;
    tally.exist += inside.exist;
    tally.passedOver += inside.passedOver;
    tally.failed.push(...inside.failed);
    if (inside.success === 0 || autoDeleteSuccess) await deleteFile(folder);
  }
  const isAllImported = inside.success > 0 && inside.exist + inside.passedOver + inside.failed.length === 0;
  if (autoDeleteSuccess && isAllImported) await deleteFile(path);
}

async function importTrackFile(path: string, kind: TrackFileKind, tally: Tally) {
  const file = await readTrackFile(path, kind);
  if (!file) tally.passedOver++;
  else if (file.isPlanned) await importRoute(file.run, path, tally);
  else await importRun({...file.run, filePath: path}, path, tally);
}

async function importRoute(
  {name, totalMeter = 0, polylines = []}: StoredRunDetail,
  path: string,
  tally: Tally,
) {
  let key = Date.now();
  while (await GetTrackDetail(key)) key++;
  const code = await AddNewTrack({
    key,
    name: `${name}${dayjs().format('YYYYMMDD_HHmmss')}`,
    totalDistance: totalMeter,
    polylines: DecompressGPSLine_Array2Json(polylines),
    shareStr: '',
    trackId: '',
  });
  if (code !== 0) throw new StoreRefusal();
  await count('success', path, tally);
}

async function importRunFile(path: string, tally: Tally) {
  const {isRun, isRunKind, readRunFile} = await import('./runFile');
  const document = await readRunFile(path);
  if (isListKind(document.kbn)) {
    if ((await LIST_FILES[document.kbn].take(document)) !== 0) throw new StoreRefusal();
    tally.success++;
  } else if (!isRunKind(document.kbn)) {
    tally.passedOver++;
  } else if (isRun(document)) {
    await importRun(document, path, tally);
  } else {
    throw new Error('跑步数据已损坏');
  }
}

async function importRun(run: StoredRunDetail, path: string, tally: Tally) {
  const {improtFromDate, improtToDate} = GlobalState;
  const isWanted =
    run.date &&
    (!improtFromDate || run.date >= improtFromDate) &&
    (!improtToDate || run.date <= improtToDate);
  // Some run files have yet to be added up.
  const hasDistance = run.totalDistance === undefined || Number(run.totalDistance) !== 0;
  if (!isWanted || !hasDistance) {
    tally.passedOver++;
    return;
  }
  if (!canMakeKey(run)) throw new Error('日期或开始时间错误');
  const code = await saveDetail2LocalResult(run);
  if (code < 0) throw new StoreRefusal();
  await count(code === 0 ? 'success' : 'exist', path, tally);
}

async function count(outcome: 'success' | 'exist', path: string, tally: Tally) {
  tally[outcome]++;
  const {autoDeleteSuccess, autoDeleteExists} = GlobalState;
  if (outcome === 'success' ? autoDeleteSuccess : autoDeleteExists) await deleteFile(path);
}
