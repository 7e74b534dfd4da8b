import {File} from 'expo-file-system';
import {cacheFolder, writeBytes} from './files';
import type {ReceivedFile} from './receivedFiles';
import {receivedName} from './receivedName';

/**
 * Lets the user pick files in the system's own view. They are copied into the cache folder, each into one of its own; none
 * when the user picked none.
 */
export async function pickFiles(): Promise<ReceivedFile[]> {
  const {result} = await File.pickFileAsync({multipleFiles: true});
  const picked: ReceivedFile[] = [];
  for (const [index, file] of (result ?? []).entries()) {
    const content = await file.bytes();
    const name = receivedName(file.uri, content);
    const path = `${cacheFolder}/received/${Date.now()}_${index}/${name}`;
    await writeBytes(path, content);
    picked.push({path, name});
  }
  return picked;
}
