import {exists, listFolder, makeFolder, remove, removeFile} from '@/platform/files';
import {showMessage} from '@/platform/message';
import {GetFileExt} from '@/shell/CommonUtil';
import {BATCH_EXPORT_DIR, BATCH_IMPORT_DIR, BATCH_IO_DIR, GPX_DIR} from '@/shell/Constants';
import {isTrackFileKind} from './trackFile';

/** Position and count within the folder or list at hand; in bytes while an archive is unpacked. */
export type Progress = (position: number, count: number, isZip?: boolean) => void;

/** 0: done, -2: failed. */
export type FolderAnswer = 0 | -2;

/** The app's own folders need no right of the system's, only a disk that answers. */
export async function canWriteFile(): Promise<boolean> {
  try {
    await makeFolder(BATCH_IO_DIR);
    return true;
  } catch {
    showMessage('\r\n不能写文件，可能存储空间不足\r\n');
    return false;
  }
}

export const join = (folder: string, name: string) => `${folder.replace(/\/$/, '')}/${name}`;

/** The path, or the next free one beside it: "run.gpx", "run_2.gpx". */
export async function freePath(path: string, isTaken = exists): Promise<string> {
  const [, start, extension] = /^(.*?)(\.[^./]*)?$/s.exec(path) ?? [];
  let free = path;
  for (let number = 2; await isTaken(free); number++) free = `${start}_${number}${extension ?? ''}`;
  return free;
}

/** What can't be deleted stays, without a word. */
export const deleteFile = (path: string): Promise<void> => removeFile(path).catch(() => {});

/** With all that is in it. */
export const deleteFolder = (path: string): Promise<void> => remove(path).catch(() => {});

/** Deleting is what helps on a full disk, so it must need no room itself. */
async function attempt(work: () => Promise<void>): Promise<FolderAnswer> {
  try {
    await work();
    return 0;
  } catch {
    return -2;
  }
}

export const deleteBatchExportFile = () => attempt(() => remove(BATCH_EXPORT_DIR));
export const deleteBatchImportFile = () => attempt(() => remove(BATCH_IMPORT_DIR));

/** Clears away the files that were opened with the app. */
export async function DeleteAllGPX(progress?: Progress): Promise<FolderAnswer> {
  const answer = await attempt(async () => {
    const entries = await listFolder(GPX_DIR);
    for (const [index, {name, isFolder}] of entries.entries()) {
      progress?.(index + 1, entries.length);
      if (!isFolder && isTrackFileKind(GetFileExt(name))) await removeFile(join(GPX_DIR, name));
    }
  });
  if (answer === -2) progress?.(1, 1);
  return answer;
}
