import {makeFolder} from '@/platform/files';
import {askToKeepData} from '@/platform/keepData';
import {stopLocating} from '@/platform/location';
import {heartRateStraps} from '@/records/lists';
import {BATCH_EXPORT_DIR, BATCH_IMPORT_DIR, BATCH_IO_DIR, SHOE_IMAGE_DIR} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {initTTSspeak} from '@/shell/speech';
import {loadToolInputs} from '@/shell/toolInputs';
import {readConfig, type Start} from './loadSettings';

const log = (error: unknown) => console.error(error);

async function makeFolders() {
  for (const folder of [BATCH_IO_DIR, BATCH_EXPORT_DIR, BATCH_IMPORT_DIR, SHOE_IMAGE_DIR])
    await makeFolder(folder);
}

/** Loads what the tabs need, and nothing else. */
export async function startUp(): Promise<Start> {
  const start = await readConfig();
  if (start.processJson.kbn === 'null') stopLocating();
  GlobalState.setFontSize(GlobalState.config.base_font_size);
  return start;
}

/** The rest of the start, behind the tabs. No failure in it keeps the app closed. */
export function getReady() {
  makeFolders().catch(log);
  heartRateStraps.load();
  loadToolInputs();
  initTTSspeak();
  // Browsers may refuse at first and agree once the app is used more often.
  if (!GlobalState.config.firtTimeOpen) askToKeepData();
}
