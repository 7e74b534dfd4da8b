import {useState} from 'react';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {saveLinkSettings} from '@/shell/linkSettings';
import {saveSettings, useSettings} from '@/shell/settings';
import type {Config, LinkSettings} from '@/types/config';
import {readOptions} from './options';

const SHORTEST_LAP = 100;

/** The import options while the runner changes them. Only what was changed is stored, by `save`. */
export function useImportOptions(isJoined?: boolean) {
  const settings = useSettings();
  const [changes, setChanges] = useState<Partial<LinkSettings>>({});
  const [configChanges, setConfigChanges] = useState<Partial<Config>>({});
  const options = readOptions({...GlobalState.ZiRorEdedo, ...changes}, isJoined);

  return {
    options,
    config: {...settings, ...configChanges},
    change: (more: Partial<LinkSettings>) => setChanges(before => ({...before, ...more})),
    changeConfig: (more: Partial<Config>) => setConfigChanges(before => ({...before, ...more})),

    /** False: the user has been told what to correct first. */
    check(): boolean {
      const isLong = Number(options.lapDistance) >= SHORTEST_LAP;
      if (!isLong) showMessage('\n分段距离最小100米\n');
      return isLong;
    },

    /** Answers whether everything is stored. */
    async save(): Promise<boolean> {
      const codes = [
        Object.keys(changes).length > 0 ? await saveLinkSettings(changes) : 0,
        Object.keys(configChanges).length > 0 ? await saveSettings(configChanges) : 0,
      ];
      return codes.every(code => code === 0);
    },
  };
}

export type ImportOptions = ReturnType<typeof useImportOptions>;
