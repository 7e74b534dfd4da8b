import {documentFolder, exists, moveFile, removeFile} from '@/platform/files';
import type {SaveCode} from '@/shell/LocalStore';
import type {DayMatter} from '@/types/races';
import {pictureOf} from './countdownDays';
import {countdownDays} from './lists';
import {staysInFolder} from './storedForm/filePaths';

const FOLDER = 'dayImage/';

/** Days can come from others: of this phone's files only those of the folder are theirs. */
const isOwn = (uri: string) => uri.startsWith(FOLDER) && staysInFolder(uri.slice(FOLDER.length));

/** A picked picture is moved to the app's folder, which changes its place at updates: only the path inside it is kept. */
export async function keepPicture(path: string): Promise<string> {
  const uri = `${FOLDER}${Date.now()}.jpg`;
  await moveFile(path, `${documentFolder}/${uri}`);
  return uri;
}

/** Puts a kept picture back to where it was picked. */
export const returnPicture = (day: DayMatter, path: string): Promise<void> =>
  moveFile(`${documentFolder}/${pictureOf(day)}`, path);

/** A picture goes when no day in the list has it any more. Logos of races stay on the web. */
export async function removePicture(day: DayMatter): Promise<void> {
  const uri = pictureOf(day);
  const isShown = countdownDays.rows().some(other => pictureOf(other) === uri);
  if (isOwn(uri) && !isShown) await removeFile(`${documentFolder}/${uri}`);
}

/** Where a day's picture lies, for `usePictureAddress`; the empty text without one. */
export function picturePath(day: DayMatter): string {
  const uri = pictureOf(day);
  if (/^https:/.test(uri)) return uri;
  return isOwn(uri) ? `${documentFolder}/${uri}` : '';
}

/** Pictures don't travel with a list, and go with their day. Without one, the colour that was chosen for it may not be seen. */
export async function withoutLostPicture(day: DayMatter): Promise<DayMatter> {
  const uri = pictureOf(day);
  if (!isOwn(uri) || (await exists(`${documentFolder}/${uri}`))) return day;
  return {...day, avatarSource: '', fontColor: undefined};
}

/** Puts other days in the place of all that there are. */
export async function replaceCountdownDays(given: DayMatter[]): Promise<SaveCode> {
  const days = await Promise.all(given.map(withoutLostPicture));
  let before: readonly DayMatter[] = [];
  const code = await countdownDays.change(known => {
    before = known;
    return days;
  });
  if (code !== 0) return code;
  for (const day of before) await removePicture(day).catch(() => {});
  return 0;
}
