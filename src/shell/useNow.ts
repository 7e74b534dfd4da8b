import {useEffect, useState} from 'react';
import {whileSeen} from '@/platform/whileSeen';

function everySecond(tick: () => void) {
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}

/** The current time in milliseconds, drawn anew each second while it runs. */
export function useNow(isRunning: boolean): number {
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    if (!isRunning) return;
    setNow(Date.now());
    return whileSeen(everySecond, () => setNow(Date.now()));
  }, [isRunning]);
  return now;
}
