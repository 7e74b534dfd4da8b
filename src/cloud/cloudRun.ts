import {ALPHA_MAX_UPLOAD} from '@/records/GeoUtil';
import {CompressGPSLine_upload_Json2Array, getElapsedSecond} from '@/records/RunDataUtil';
import {compressHeart2, zipHeartGraphData} from '@/shell/CommonUtil';
import {BMOB_MAX_LENGTH} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import type {RunDetail, StoredRunDetail} from '@/types/run';

/** A run as it lies in the cloud: its track at the corners only, its heart rate as a text. */
export type CloudRun = Omit<StoredRunDetail, 'heartRateData'> & {heartRateData?: string};

const MOST_BPM = 255;
const toText = (series: number[]) =>
  compressHeart2(series.map(bpm => Math.min(MOST_BPM, Math.max(0, Math.round(Number(bpm)) || 0))));

type Measured = {data: CloudRun; length: number; fits: boolean};

/**
 * The cloud's form of a run, and how long its text is: more than an item can hold is to be kept back. Of a run that doesn't
 * fit, the splits within the laps stay on the phone.
 */
export function toCloudRun(run: RunDetail): Measured {
  const whole = thinOut(run);
  if (whole.fits || !run.resultList?.some(lap => lap.split)) return whole;
  return thinOut({...run, resultList: run.resultList.map(({split, ...lap}) => lap)});
}

function thinOut(run: RunDetail): Measured {
  const {polylines, heartRateData, copiesOfParts, ...rest} = run;
  const thin: Omit<CloudRun, 'heartRateData'> = {
    ...rest,
    polylines: polylines?.length ? CompressGPSLine_upload_Json2Array(polylines, ALPHA_MAX_UPLOAD) : undefined,
  };
  if (!heartRateData?.length) return measure(thin);
  const whole = measure({...thin, heartRateData: toText(heartRateData)});
  if (whole.fits) return whole;
  const packed = zipHeartGraphData(run, getElapsedSecond(run), GlobalState.MAX_HEART_RATE_DATA_COUNT);
  return measure({...thin, ...packed, heartRateData: toText(packed.heartRateData ?? [])});
}

function measure(data: CloudRun): Measured {
  const {length} = JSON.stringify(data);
  return {data, length, fits: length <= BMOB_MAX_LENGTH};
}
