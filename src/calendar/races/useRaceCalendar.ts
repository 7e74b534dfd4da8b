/*
 * Loads the stored races, shows them, and fetches a newer calendar when there is none or it is out
 * of date. The automatic fetch and the download button share refresh, which also starts a short
 * lock on the button.
 */
import {useEffect, useState} from 'react';
import {explain, hasCloud, hasFailed} from '@/cloud';
import {takeStamp} from '@/cloud/stamp';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {GetOfficialRaceServerList, SetOfficialRaceServerList} from '@/shell/LocalStore';
import type {OfficialRace} from '@/types/races';

/** Milliseconds between two downloads, at least. */
const LOCK = 3000;

/**
 * Dates are compared as text. Without a date of its own the phone counts as outdated; without one
 * from GlobalState, an existing date doesn't.
 */
const isOld = () => {
  const {raceUpdateDate} = GlobalState.config;
  return !raceUpdateDate || raceUpdateDate < (GlobalState.raceUpdateDate ?? '');
};

/** The races that the phone keeps; a newer calendar is downloaded behind them. */
export function useRaceCalendar() {
  const cloud = useCloud();
  const [races, setRaces] = useState<OfficialRace[]>();
  const [isLocked, setIsLocked] = useState(false);
  const [isLoading, setIsLoading] = useState(false);

  useEffect(() => {
    GetOfficialRaceServerList()
      .catch(() => [])
      .then(stored => {
        // A failed read arrives here as an empty list, so it leads to a download too.
        setRaces(stored);
        if (hasCloud && (stored.length === 0 || isOld())) void refresh();
      });
  }, []);
  useEffect(() => {
    if (!isLocked) return;
    const timer = setTimeout(() => setIsLocked(false), LOCK);
    return () => clearTimeout(timer);
  }, [isLocked]);

  // The order matters: a partial list returns before the store is touched, and the stamp is taken
  // just after storing has answered 0. Otherwise an incomplete or unsaved calendar would pass for
  // current.
  async function refresh() {
    setIsLocked(true);
    const answer = await cloud.races.GetMarathonRaceList(`${getSysDate().slice(0, 7)}-01`);
    if (hasFailed(answer)) return showMessage(`\r\n${explain(answer)}\r\n`);
    const {races, failure} = answer.is === 'found' ? answer.value : {races: []};
    setRaces(races);
    // Half a calendar is shown; what the phone keeps stays whole.
    if (failure) return showMessage(`\r\n${explain(failure)}\r\n`);
    if ((await SetOfficialRaceServerList(races)) !== 0) return;
    await takeStamp(cloud, 'raceUpdateDate');
    showMessage('\r\r已取得最新赛事日历\r\r');
  }

  async function download() {
    setIsLoading(true);
    await refresh();
    setIsLoading(false);
  }

  return {races, isLoading, canDownload: hasCloud && !isLocked, download};
}
