import {cacheFolder, writeText} from '@/platform/files';
import {showMessage} from '@/platform/message';
import {shareFile as showShareSheet} from '@/platform/share';
import {isIOS} from '@/platform/system';
import {GlobalState} from '@/shell/GlobalState';
import {canWriteFile, deleteFile, deleteFolder, join} from './folders';
import {type GpxJson, type GpxRoute, type GpxRun, getGpxJsonByDetail, getGpxJsonByRoute} from './gpxJson';

/** Only iOS tells when the other app has read the file. Elsewhere it stays until the next one is shared. */
const SHARED = join(cacheFolder, 'shared');

/** Answers false when the user dismissed the system's sheet, or there was none. */
export async function shareFile(path: string, title: string): Promise<boolean> {
  try {
    const answer = await showShareSheet(path, title);
    if (isIOS) await deleteFile(path);
    return answer === 'shared';
  } catch {
    return false;
  }
}

/** `write` answers false when there is nothing left to share. */
async function share(fileName: string, write: (path: string) => Promise<boolean>) {
  if (!(await canWriteFile())) return;
  await deleteFolder(SHARED);
  const path = join(SHARED, fileName);
  try {
    if (await write(path)) await shareFile(path, fileName);
  } catch {
    showMessage('\n文件没有写成，不能分享\n');
  }
}

const shareGPX = (fileName: string, gpx: GpxJson) =>
  share(fileName, async path => {
    const {makeGPX} = await import('./GpxWriter');
    await makeGPX(path, gpx);
    return true;
  });

export const shareGPX_Run = (fileName: string, run: GpxRun) =>
  shareGPX(fileName, getGpxJsonByDetail(run, GlobalState.config.nickName));

export const shareGPX_Route = (fileName: string, route: GpxRoute) =>
  shareGPX(fileName, getGpxJsonByRoute(route));

export const shareCSV = (fileName: string, csv: string) =>
  share(fileName, async path => {
    await writeText(path, csv);
    return true;
  });

/** Makes a PDF of a page of HTML; the name comes without its extension. */
export const sharePdf = (fileName: string, html: string) =>
  share(`${fileName}.pdf`, async path => {
    const {makePdf} = await import('@/platform/pdf');
    return makePdf(html, path);
  });
