import {useEffect, useState} from 'react';
import {AppState} from 'react-native';
import {getSysDate} from './CommonUtil';

const A_MINUTE = 60_000;

/** Today's date. What shows it is drawn again when a new day begins, since the app may stay open over night. */
export function useToday(): string {
  const [, setToday] = useState(getSysDate);
  useEffect(() => {
    const look = () => setToday(getSysDate());
    const timer = setInterval(look, A_MINUTE);
    const appState = AppState.addEventListener('change', look);
    return () => {
      clearInterval(timer);
      appState.remove();
    };
  }, []);
  return getSysDate();
}
