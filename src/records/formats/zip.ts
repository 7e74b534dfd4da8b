import {type UnzipFileInfo, unzipSync} from 'fflate';
import {readBytes, writeBytes} from '@/platform/files';
import {staysInFolder} from '../storedForm/filePaths';
import {freePath, join} from './folders';

/** Bytes that are unpacked in one go, that a single file may have, and that an archive may unpack to in all. */
const BATCH = 50e6;
const LARGEST = 100e6;
const MOST = 2e9;

const filenameDecoder = (name: Uint8Array) => new TextDecoder().decode(name);

/** Some systems write "\\" between folders, or begin with "./". */
const pathOf = (name: string) => name.replaceAll('\\', '/').replace(/^(\.\/)+/, '');

type Entry = {place: number; name: string; path: string; size: number};

/**
 * Unpacks the wanted files of an archive into a folder and answers the paths of the others. Rejects, with nothing
 * written, when one of its entries would lie outside.
 */
export async function extractZip(
  archivePath: string,
  folder: string,
  isWanted: (path: string) => boolean,
): Promise<string[]> {
  const archive = await readBytes(archivePath);
  const entries: Entry[] = [];
  const list = ({name, originalSize}: UnzipFileInfo) => {
    entries.push({place: entries.length, name, path: pathOf(name), size: originalSize});
    return false;
  };
  unzipSync(archive, {filenameDecoder, filter: list});

  const outside = entries.find(({path}) => !staysInFolder(path.replace(/\/$/, '')));
  if (outside) throw new Error(`${outside.name} 不在压缩包的文件夹里`);
  const wanted = entries.filter(({path}) => isWanted(path));
  const size = wanted.reduce((sum, entry) => sum + entry.size, 0);
  if (size > MOST || wanted.some(entry => entry.size > LARGEST)) throw new Error('内容太大');

  for (const batch of batchesOf(wanted)) {
    const places = new Set(batch.map(({place}) => place));
    let next = 0;
    const files = unzipSync(archive, {filenameDecoder, filter: () => places.has(next++)});
    for (const {name, path} of batch) await writeBytes(await freePath(join(folder, path)), files[name]);
  }
  return entries.map(({path}) => path).filter(path => !path.endsWith('/') && !isWanted(path));
}

/**
 * No batch has the same name twice: in archives of other systems all Chinese characters may read as the same unknown
 * one.
 */
function batchesOf(entries: Entry[]): Entry[][] {
  const batches: Entry[][] = [];
  let names = new Set<string>();
  let size = Number.POSITIVE_INFINITY;
  for (const entry of entries) {
    size += entry.size;
    if (size > BATCH || names.has(entry.name)) {
      batches.push([]);
      names = new Set();
      size = entry.size;
    }
    names.add(entry.name);
    batches[batches.length - 1].push(entry);
  }
  return batches;
}
