import {File} from 'expo-file-system';
import {copyReceived, type ReceivedFile} from './receivedFiles';

/**
 * Lets the user pick files in the system's own view, and copies them into the cache folder; none when the user picked none.
 */
export async function pickFiles(): Promise<ReceivedFile[]> {
  const {result} = await File.pickFileAsync({multipleFiles: true});
  const picked: ReceivedFile[] = [];
  for (const {uri} of result ?? []) picked.push(await copyReceived(uri));
  return picked;
}
