import {Vibration} from 'react-native';

/** Milliseconds of waiting and vibrating in turn. */
const ALARM = [0, 1000, 1000, 1000, 1000, 1000];

export function vibrate(kind: 'short' | 'alarm') {
  if (kind === 'alarm') Vibration.vibrate(ALARM);
  else Vibration.vibrate();
}
