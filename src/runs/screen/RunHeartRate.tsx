import {useState} from 'react';
import {HeartRateWidget} from '@/heartrate/HeartRateWidget';
import {heartRate} from '@/heartrate/heartRate';
import {RealZonePopup} from '@/heartrate/RealZonePopup';
import {useSettings} from '@/shell/settings';
import type {LiveState} from '../liveState';

type RunHeartRateProps = {
  /** Races know no rests. */
  run: Pick<LiveState, 'zoneCountRun' | 'heartRateData'> & Partial<Pick<LiveState, 'zoneCountRest'>>;
  /** For a row of cells. */
  labelHeight?: number;
  /** The icon stands beside the figure. */
  isRow?: boolean;
};

/** The runner's heart rate; a tap shows how the run has been so far. */
export function RunHeartRate({run, ...look}: RunHeartRateProps) {
  const {heartRate_running, zone} = useSettings();
  const [showRealZone, setRealZonePopup] = useState(false);
  if (!heartRate_running) return null;
  return (
    <>
      <HeartRateWidget
        {...look}
        onClick={() => setRealZonePopup(true)}
        refreshCallbackBySetting={heartRate.follow}
      />
      <RealZonePopup
        zone={zone}
        zoneCountRun={run.zoneCountRun}
        zoneCountRest={run.zoneCountRest}
        heartRateData={run.heartRateData}
        visible={showRealZone}
        onTouchOutside={() => setRealZonePopup(false)}
      />
    </>
  );
}
