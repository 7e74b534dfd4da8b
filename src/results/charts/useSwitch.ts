import {useState} from 'react';

/** A setting that a widget reads when it is created. Switching it is remembered with the next save of the settings. */
export function useSwitch<Key extends string>(
  settings: {[Name in Key]?: boolean},
  key: Key,
  start = Boolean(settings[key]),
): [isOn: boolean, flip: () => void] {
  const [isOn, setOn] = useState(start);
  const flip = () => {
    settings[key] = !isOn;
    setOn(!isOn);
  };
  return [isOn, flip];
}
