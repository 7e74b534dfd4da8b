import {type UnzipFileInfo, unzipSync} from 'fflate';
import {readBytes, writeBytes} from '../../platform/files';
import {staysInFolder} from '../RunDataUtil/filePaths';
import {join} from './folders';

/** Bytes that are unpacked in one go, and that an archive may unpack to in all. */
const BATCH = 50e6;
const MOST = 2e9;

const filenameDecoder = (name: Uint8Array) => new TextDecoder().decode(name);

/** Some systems write "\\" between folders, or begin with "./". */
const pathOf = (name: string) => name.replaceAll('\\', '/').replace(/^(\.\/)+/, '');

/**
 * Unpacks the wanted files of an archive into a folder. Rejects, with nothing written, when one of its entries would lie
 * outside.
 */
export async function extractZip(path: string, folder: string, isWanted: (path: string) => boolean) {
  const archive = await readBytes(path);
  const entries: UnzipFileInfo[] = [];
  unzipSync(archive, {filenameDecoder, filter: entry => entries.push(entry) < 0});

  const outside = entries.find(({name}) => !staysInFolder(pathOf(name).replace(/\/$/, '')));
  if (outside) throw new Error(`${outside.name} 不在压缩包的文件夹里`);
  const wanted = entries.filter(({name}) => isWanted(pathOf(name)));
  if (sizeOf(wanted) > MOST) throw new Error('内容太大');

  for (const batch of batchesOf(wanted)) {
    const names = new Set(batch.map(({name}) => name));
    const files = unzipSync(archive, {filenameDecoder, filter: ({name}) => names.has(name)});
    for (const [name, bytes] of Object.entries(files)) await writeBytes(join(folder, pathOf(name)), bytes);
  }
}

const sizeOf = (entries: UnzipFileInfo[]) => entries.reduce((sum, {originalSize}) => sum + originalSize, 0);

function batchesOf(entries: UnzipFileInfo[]): UnzipFileInfo[][] {
  const batches: UnzipFileInfo[][] = [];
  let size = Number.POSITIVE_INFINITY;
  for (const entry of entries) {
    size += entry.originalSize;
    if (size > BATCH) {
      batches.push([]);
      size = entry.originalSize;
    }
    batches[batches.length - 1].push(entry);
  }
  return batches;
}
