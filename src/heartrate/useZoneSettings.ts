import {useEffect, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import {areContradictory, counted, type Limit, type ZoneSettings} from './zoneSettings';

const settingsNow = (): ZoneSettings => {
  const {maxHR = '', restHR = '', zone, warnHR} = GlobalState.config;
  return {maxHR, restHR, zone, warnHR: {...warnHR, interval: warnHR.interval || 1}};
};

/**
 * What is typed about heart rates. It counts, and is stored, when a field is left, and in whichever way the screen is left;
 * then `onLeave` is told.
 */
export function useZoneSettings(onLeave?: () => void) {
  const [typed, setTyped] = useState(settingsNow);
  const newest = useRef(typed);
  const isStored = useRef(false);
  /** The limit that gives way when the two contradict each other. */
  const lastLimit = useRef<Limit>('maxHR');

  function type(change: Partial<ZoneSettings>) {
    newest.current = {...newest.current, ...change};
    isStored.current = false;
    setTyped(newest.current);
  }

  function typeLimit(limit: Limit, change: Partial<ZoneSettings['warnHR'][Limit]>) {
    const {warnHR} = newest.current;
    if (change.value !== undefined) lastLimit.current = limit;
    type({warnHR: {...warnHR, [limit]: {...warnHR[limit], ...change}}});
  }

  /** `isAsked`: what is missing is told again. */
  function store(isAsked = false) {
    if (isStored.current && !isAsked) return;
    if (areContradictory(newest.current.warnHR)) {
      showMessage('\r\n心率提示范围矛盾！请重新输入');
      typeLimit(lastLimit.current, {value: ''});
    }
    const {warnHR} = newest.current;
    if (!warnHR.interval) type({warnHR: {...warnHR, interval: 1}});
    const zone = counted(newest.current);
    if (zone) type({zone});
    else showMessage('\r\n请输入最大心率');
    isStored.current = true;
    void saveSettings(zone ? newest.current : {warnHR: newest.current.warnHR});
  }

  useEffect(() => {
    store();
    return () => {
      store();
      onLeave?.();
    };
  }, []);

  return {...typed, type, typeLimit, store};
}
