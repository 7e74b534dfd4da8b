import type {Config} from '@/types/config';
import {GlobalState} from '../GlobalState';
import type {StoredConfig} from '../presets/settings';
import {allowWriting, type Documents, readJson, type SaveCode, StoreReadError, saveAll} from './store';

const CONFIG = 'STORAGE_KEY_CONFIG_SPEED_1';

/** After a failed read the settings in memory aren't the user's, and must not take their place. */
let isUnknown = false;

export async function GetConfigJson(): Promise<StoredConfig> {
  try {
    const config = await readJson<StoredConfig>(CONFIG, () => GlobalState.config, undefined, {
      unread: '\n\n现在使用默认设置，改动不会保存。请重新打开App。',
      damaged: '\r\n设置数据已损坏，已恢复默认设置。\n原来的内容另外保留着，跑步数据不受影响。\n\n',
    });
    isUnknown = false;
    return config;
  } catch (error) {
    isUnknown = error instanceof StoreReadError;
    throw error;
  }
}

/**
 * The stored settings, once more. Those in memory are the user's, and may be stored again whatever becomes of the read. A
 * start that couldn't read them goes on without: mixed with defaults they would be stored as a whole.
 */
export async function rereadConfigJson(): Promise<StoredConfig> {
  if (isUnknown) return GlobalState.config;
  try {
    return await readJson<StoredConfig>(CONFIG, () => GlobalState.config);
  } catch (error) {
    allowWriting(CONFIG);
    throw error;
  }
}

/** Whether the settings in memory are the user's. */
export const areSettingsKnown = () => !isUnknown;

/** `more` is stored with the settings or not at all. */
export async function SetConfigJson(config: Config, more: Documents = []): Promise<SaveCode> {
  return isUnknown ? -3 : saveAll([[CONFIG, JSON.stringify(config)], ...more]);
}
