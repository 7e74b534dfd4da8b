import type {Config} from '../../types/config';
import {GlobalState} from '../GlobalState';
import type {StoredConfig} from '../presets/settings';
import {readJson, saveJson} from './store';

const CONFIG = 'STORAGE_KEY_CONFIG_SPEED_1';

export const GetConfigJson = () =>
  readJson<StoredConfig>(
    CONFIG,
    () => GlobalState.config,
    '设置数据已损坏，现在使用默认设置。\n原来的设置已另外保留，跑步数据不受影响，正在重新整理数据一览。',
  );
export const SetConfigJson = (config: Config) => saveJson(CONFIG, config);
