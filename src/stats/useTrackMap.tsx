/*
 * Reads the tracks of the given runs, keeps the progress for the dialog, and then opens the map
 * page with the lines and the runs' totals. Without a single line it shows a message and stays
 * where it is.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {LoadingDialog} from '@/shell/LoadingDialog';
import type {RunSummary} from '@/types/run';
import {readTracks} from './allTracks';
import {addUp, elapsedPace, heartRateOf, sumRuns} from './sums';

/** Shows many runs on one map; `dialog` tells how far they have been read. */
export function useTrackMap() {
  const navigation = useNavigation();
  const [reading, setReading] = useState<{done: number; all: number}>();
  const isThere = useRef(true);
  useEffect(() => {
    // Set again here because React's Strict Mode runs the cleanup and then the effect once more;
    // the ref would otherwise stay false.
    isThere.current = true;
    return () => {
      isThere.current = false;
    };
  }, []);

  async function open(title: string, runs: readonly RunSummary[]) {
    setReading({done: 0, all: runs.length});
    const polylines = await readTracks(runs, done => {
      if (done % 10 === 0) setReading({done, all: runs.length});
      return isThere.current;
    });
    setReading(undefined);
    // Whoever has left the screen during the reading gets neither the message nor the map.
    if (!isThere.current) return;
    if (polylines.length === 0) {
      showMessage('\n没有找到跑步轨迹\n');
      return;
    }
    // `sumRuns` leaves out runs marked `isExcept`, so the totals can cover fewer runs than were
    // passed to `readTracks`.
    const total = addUp(sumRuns(runs).values());
    navigation.navigate(GlobalState.config.isMapBox ? 'MapBox_BigMapPage' : 'MapGaode_BigMapPage', {
      title,
      canExpand: false,
      polylines,
      hasKmMarker: false,
      totalDistance: Math.round(total.totalDistance * 1000),
      averagePace: ToPaceFormat(elapsedPace(total)) || '-:--',
      totalRunSecond: total.totalSecond,
      heartRate: heartRateOf(total) || '---',
    });
  }

  const dialog = (
    <LoadingDialog
      visible={!!reading}
      message="正在统计..."
      progressNo={reading?.done}
      progressMax={reading?.all}
    />
  );
  return {open, dialog};
}
