import {File} from 'expo-file-system';
import {cacheFolder, copyFile, readStart} from './files';
import type {ReceivedFile} from './receivedFiles';
import {receivedName} from './receivedName';

/** Enough to tell a file by how it begins. */
const START = 2000;

/**
 * Lets the user pick files in the system's own view. They are copied into the cache folder, each into one of its own; none
 * when the user picked none.
 */
export async function pickFiles(): Promise<ReceivedFile[]> {
  const {result} = await File.pickFileAsync({multipleFiles: true});
  const picked: ReceivedFile[] = [];
  for (const [index, {uri}] of (result ?? []).entries()) {
    const name = receivedName(uri, await readStart(uri, START));
    const path = `${cacheFolder}/received/${Date.now()}_${index}/${name}`;
    await copyFile(uri, path);
    picked.push({path, name});
  }
  return picked;
}
