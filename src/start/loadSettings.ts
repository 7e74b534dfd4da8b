import {appVersion, buildVersion} from '@/platform/appInfo';
import {isIOS} from '@/platform/system';
import {finishImport} from '@/records/formats/importMark';
import {clearZizPlan} from '@/records/StorageMaintenance';
import {recoverCounters} from '@/records/storedForm/keys';
import {GlobalState} from '@/shell/GlobalState';
import {
  DamagedDocumentError,
  GetConfigJson,
  GetProcessJson,
  getAllKeys,
  idleProcess,
} from '@/shell/LocalStore';
import type {StoredConfig} from '@/shell/presets/settings';
import {replaceSettings, saveSettings} from '@/shell/settings';
import {isRecord} from '@/shell/shapes';
import type {ProcessRecord} from '@/types/run';
import {chooseFirstTab, completeSettings, type FirstTab, hasOldPlans} from './completeSettings';

/** What the main screen needs to draw its tabs. */
export type Start = {firstTab: FirstTab; processJson: ProcessRecord};

/** The stored settings; without them those of a new installation, which still finds the stored runs. */
async function readStored(): Promise<StoredConfig> {
  let isImporting = true;
  try {
    const stored = await GetConfigJson();
    if (!Array.isArray(stored)) return stored;
  } catch (error) {
    isImporting = error instanceof DamagedDocumentError;
  }
  const keys = await getAllKeys().catch(() => []);
  return {...GlobalState.config, ...recoverCounters(keys), isImporting};
}

const log = (error: unknown) => console.error(error);

/** The run under way, unless an older version has recorded it in its own way. */
const toGoOn = async (record: ProcessRecord) =>
  record.kbn !== 'null' && isRecord(record.state)
    ? (await import('./oldProcess')).finishOldProcess(record)
    : record;

/** Loads the settings and always answers: the app starts whatever the store holds. */
export async function readConfig(): Promise<Start> {
  GlobalState.VersionNo = appVersion;
  GlobalState.buildVersion = buildVersion;

  const stored = await readStored();
  replaceSettings(completeSettings(stored, isIOS, GlobalState.config));
  saveSettings();
  const processJson = await GetProcessJson()
    .then(toGoOn)
    .catch(() => idleProcess);

  if (hasOldPlans(stored)) clearZizPlan().catch(log);
  if (GlobalState.config.isImporting) finishImport().catch(log);

  return {firstTab: chooseFirstTab(processJson.kbn, GlobalState.config.daysMatter), processJson};
}
