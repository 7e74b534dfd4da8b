/*
 * Writes stored runs, and on request the runner's lists, as files into a new time-stamped folder.
 * Both exported functions pass a callback to writeFolder, which hands back `write`; that picks a
 * free path, counts what was saved and collects the names that failed. Runs are read and written
 * one after another, so one run's detail is loaded at a time. A failing file doesn't stop the
 * rest, but an error outside `write` ends the work, and the count so far is still returned.
 */
import dayjs from 'dayjs';
import {makeFolder} from '@/platform/files';
import {tellAfterRun} from '@/shell/afterRun';
import {isEmpty} from '@/shell/CommonUtil';
import {BATCH_EXPORT_DIR} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {GetRunDetail} from '@/shell/LocalStore';
import type {RunSummary} from '@/types/run';
import {readList, readRun} from '../runStore';
import {canParseGpxByDetail} from '../runStore/details';
import {getKey} from '../storedForm/keys';
import {canWriteFile, freePath, join, type Progress} from './folders';
import {getGpxJsonByDetail} from './gpxJson';
import {LIST_FILES} from './listFiles';

const STAMP = 'YYYYMMDD_HHmmss';

/** Writes one file; `save` answers false when there is nothing to write. */
type Write = (name: string, save: (path: string) => Promise<boolean>) => Promise<void>;

/** What an export is to hold: the runs, and each of the runner's lists. */
export type ExportChoices = Partial<
  Record<'isResult' | (typeof LIST_FILES)[keyof typeof LIST_FILES]['choice'], boolean>
>;

/** The chosen runs and lists, each as a run file. */
export function writeBatchFile_Pace(
  choices: ExportChoices,
  progress?: Progress,
): Promise<Exported | undefined> {
  return writeFolder('pace', progress, async write => {
    const {writeRunFile} = await import('./runFile');
    const save = async (path: string, document: string) => {
      // An empty document creates no file, and the false answer keeps it out of the count without
      // making it a failure.
      if (document) await writeRunFile(path, document);
      return document !== '';
    };
    if (choices.isResult) {
      await eachRun(progress, row =>
        write(nameOf(row), async path => save(path, await GetRunDetail(getKey(row)))),
      );
    }
    for (const [kbn, {name, choice, collect}] of Object.entries(LIST_FILES)) {
      if (!choices[choice]) continue;
      await write(name, async path => {
        const lists = await collect();
        // The import picks the LIST_FILES entry by this `kbn`, so the keys there must stay stable
        // for older exports to be readable.
        return save(path, lists ? JSON.stringify({kbn, ...lists}) : '');
      });
    }
  });
}

/** All runs whose track has times, as GPX files. */
export function writeBatchFile_GPX(progress?: Progress): Promise<Exported | undefined> {
  return writeFolder('gpx', progress, async write => {
    const {makeGPX} = await import('./GpxWriter');
    await eachRun(progress, async row => {
      // GPX needs times, so such runs are skipped before their detail is read; the other export
      // names them by key instead.
      if (isEmpty(row.startTimeMilliSecond)) return;
      await write(nameOf(row), async path => {
        const run = await readRun(getKey(row));
        if (!run?.gpsMode || !canParseGpxByDetail(run.ver)) return false;
        await makeGPX(path, getGpxJsonByDetail(run, GlobalState.config.nickName));
        return true;
      });
    });
  });
}

const nameOf = (row: RunSummary) =>
  isEmpty(row.startTimeMilliSecond) ? getKey(row) : dayjs(row.startTimeMilliSecond).format(STAMP);

async function eachRun(progress: Progress | undefined, work: (row: RunSummary) => Promise<void>) {
  const list = await readList();
  for (const [index, row] of list.entries()) {
    // Reported before the work: with three runs, 1 of 3 shows while the first is still being
    // written.
    progress?.(index + 1, list.length);
    await work(row);
  }
}

/** How many files were written, and the folder with them. */
export type Exported = {count: number; folder: string};

/** Fills a new folder of the export folder; files that fail are named to the user. */
async function writeFolder(
  extension: 'pace' | 'gpx',
  progress: Progress | undefined,
  work: (write: Write) => Promise<void>,
): Promise<Exported | undefined> {
  if (!(await canWriteFile())) return undefined;
  const folder = join(BATCH_EXPORT_DIR, `${extension}_${dayjs().format(STAMP)}`);
  const failed: string[] = [];
  let count = 0;
  const write: Write = async (name, save) => {
    try {
      // The count rises only once the save has answered true, so a throw or a false leaves it
      // unchanged.
      if (await save(await freePath(join(folder, `Stridon_${name}.${extension}`)))) count++;
    } catch {
      failed.push(name);
    }
  };
  try {
    await makeFolder(folder);
    await work(write);
  } catch (error) {
    progress?.(1, 1);
    failed.push(error instanceof Error ? error.message : String(error));
  }
  // With 12 failures the message says 12 but lists only the first 10.
  if (failed.length > 0)
    tellAfterRun(`\n${failed.length}个文件导出失败\n\n${failed.slice(0, 10).join('\n')}`);
  return {count, folder};
}
