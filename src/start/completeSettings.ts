import {setZoneBpm} from '@/records/RunDataUtil';
import {copyJson, isEmpty, parseUndefined2} from '@/shell/CommonUtil';
import {DEFAULT_paceDataMarathon, defaultMyPaceData} from '@/shell/presets/marathonGroups';
import {forcedSettings, type StartDefaults, type StoredConfig, startDefaults} from '@/shell/presets/settings';
import {garmin935Zone} from '@/shell/presets/zones';
import type {Config} from '@/types/config';
import type {ProcessKind} from '@/types/run';

/** Keys of versions that had three cells on the run screens. */
type FormerCells = {LoopRuningData_MID?: number; LoopRuningData_LEFT?: number; LoopRuningData_RIGHT?: number};

/** Keys that nobody reads any more. */
type Abandoned = {upgrade_2020_07?: unknown; isLastRoundTime2Dis?: unknown};

/** The defaults, with whatever the record holds in their place. */
function fill<Defaults extends object>(record: Partial<Defaults>, defaults: Defaults): Defaults {
  const filled = {...defaults};
  for (const key in defaults) filled[key] = parseUndefined2(record[key], defaults[key]);
  return filled;
}

/** Whether a stored value can stand where `model` does. Older versions keep some numbers as texts, or the other way round. */
function isLike(value: unknown, model: unknown): boolean {
  if (Array.isArray(model)) return Array.isArray(value) && value.every(row => isLike(row, model[0]));
  if (typeof model === 'object' && model !== null) {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
    return Object.entries(model).every(([field, part]) => isLike(Reflect.get(value, field), part));
  }
  if (isEmpty(value) || typeof value === typeof model || typeof value === 'number') return true;
  return typeof value === 'string' && typeof model === 'number' && Number.isFinite(Number(value));
}

/** What nobody could work with gives way to the installed value. */
function replaceUnusable(config: Config, installed: Config) {
  for (const [key, model] of Object.entries(installed)) {
    const value: unknown = Reflect.get(config, key);
    if (value === null || !isLike(value, model)) Reflect.set(config, key, copyJson(model));
  }
}

/** Brings the settings of any version up to this one. */
export function completeSettings(
  stored: StoredConfig & FormerCells & Abandoned,
  isIOS: boolean,
  installed: Config,
): Config {
  const {
    LoopRuningData_MID,
    LoopRuningData_LEFT,
    LoopRuningData_RIGHT,
    upgrade_2020_07,
    isLastRoundTime2Dis,
    ...kept
  } = copyJson(stored);
  const defaults: StartDefaults = copyJson(startDefaults(isIOS));
  const cells = defaults.LoopRuningData;
  defaults.LoopRuningData = {
    MID: LoopRuningData_MID ?? cells.MID,
    LEFT: LoopRuningData_LEFT ?? cells.LEFT,
    CENTER: LoopRuningData_RIGHT ?? cells.CENTER,
    RIGHT: cells.RIGHT,
  };

  const config: Config = {
    ...kept,
    ...fill(kept, defaults),
    ...forcedSettings,
    deviceId_upload: kept.deviceId_upload || kept.deviceId_init,
  };
  replaceUnusable(config, installed);
  if (!isIOS) config.heartRate_source = 'BLE';

  if (!isEmpty(kept.versionNo) && kept.versionNo < 5.88) {
    config.paceDataMarathon = copyJson(DEFAULT_paceDataMarathon.filter(group => group.isDefault));
    config.setMyPace = false;
    config.myPaceData = copyJson(defaultMyPaceData);
    config.interpolation = 'catmullRom';
  }

  const isBeforeHeartRate = isEmpty(kept.heartRate_running);
  if (isBeforeHeartRate) {
    config.heartRate_running = false;
    config.heartRate_result = true;
  }
  if (isBeforeHeartRate || isEmpty(kept.zone)) {
    const zone = isEmpty(kept.zone) ? copyJson(garmin935Zone) : config.zone;
    config.zone = setZoneBpm(config.maxHR ?? '', config.restHR ?? '', zone);
  }
  return config;
}

/** These versions kept plan documents in a form that the current one can't use. */
export const hasOldPlans = ({versionNo}: StoredConfig) =>
  versionNo !== undefined && versionNo > 6.05 && versionNo < 6.08;

export type FirstTab = '工具' | '数据' | '跑步';

/** A run left in progress is reopened by its tab, a countdown day by the tools. */
export function chooseFirstTab(running: ProcessKind, daysMatter: Config['daysMatter'] | null): FirstTab {
  if (running === 'trackRace') return '工具';
  if (running !== 'null') return '数据';
  return isEmpty(daysMatter) ? '跑步' : '工具';
}
