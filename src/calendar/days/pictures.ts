import {documentFolder, moveFile, remove} from '@/platform/files';
import {usePictureAddress} from '@/platform/pictureAddress';
import {pictureOf} from '@/records/countdownDays';
import {staysInFolder} from '@/records/RunDataUtil';
import type {DayMatter} from '@/types/races';

const FOLDER = 'dayImage/';

/** Days can come from others: of this phone's files only those of the folder are theirs. */
const isOwn = (uri: string) => uri.startsWith(FOLDER) && staysInFolder(uri.slice(FOLDER.length));

/** A picked picture is moved to the app's folder, which changes its place at updates: only the path inside it is kept. */
export async function keepPicture(path: string): Promise<string> {
  const uri = `${FOLDER}${Date.now()}.jpg`;
  await moveFile(path, `${documentFolder}/${uri}`);
  return uri;
}

/** Logos of races stay on the web. */
export async function removePicture(day: DayMatter): Promise<void> {
  const uri = pictureOf(day);
  if (isOwn(uri)) await remove(`${documentFolder}/${uri}`);
}

/** Where `Image` finds a day's picture. */
export function useDayPicture(day: DayMatter): string | undefined {
  const uri = pictureOf(day);
  return usePictureAddress(/^https:/.test(uri) ? uri : isOwn(uri) ? `${documentFolder}/${uri}` : '');
}
