import {useState} from 'react';
import {changeSettings} from '@/shell/settings';
import type {Config} from '@/types/config';

/** A setting that a widget reads when it is created. Switching it is remembered with the next save of the settings. */
export function useSwitch<Key extends keyof Config>(
  settings: Pick<Config, Key>,
  key: Key,
  start = Boolean(settings[key]),
): [isOn: boolean, flip: () => void] {
  const [isOn, setOn] = useState(start);
  const flip = () => {
    changeSettings({[key]: !isOn});
    setOn(!isOn);
  };
  return [isOn, flip];
}
