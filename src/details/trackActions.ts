/* What details do with the track and the heart-rate series of a stored run. */
import {type MessageButton, showMessage} from '@/platform/message';
import {ALPHA_MAX, ALPHA_MAX_SAVE, CompressRouteS, lineLength} from '@/records/GeoUtil';
import {AddNewTrack, getElapsedSecond} from '@/records/RunDataUtil';
import {type AnyRun, changeRun} from '@/records/runStore';
import {GetPercent, zipHeartGraphData} from '@/shell/CommonUtil';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import type {StoredRunDetail} from '@/types/run';
import type {TrackLine} from '@/types/track';

const CANCEL: MessageButton = {text: '取消', style: 'cancel'};

const countPoints = (line: readonly unknown[][] = []) =>
  line.reduce((sum, segment) => sum + segment.length, 0);

/** Thins the stored track for good. */
export const compressPolines = (runKey: string) =>
  compress(runKey, run => {
    const {polylines = []} = run;
    const simplified = CompressRouteS(polylines, ALPHA_MAX);
    return {
      run: {...run, polylines: simplified, gpsCompressed: true},
      left: countPoints(simplified) / countPoints(polylines),
    };
  });

/** Packs the stored heart-rate series for good. */
export const compressHeartRate = (runKey: string) =>
  compress(runKey, run => {
    const series = zipHeartGraphData(run, getElapsedSecond(run), GlobalState.MAX_HEART_RATE_DATA_COUNT);
    const length = ({heartRateData}: typeof series) => heartRateData?.length ?? 0;
    return {run: {...run, ...series}, left: length(series) / length(run)};
  });

async function compress(
  runKey: string,
  change: (run: Readonly<StoredRunDetail>) => {run: AnyRun; left: number},
) {
  let left = 1;
  const {code} = await changeRun(runKey, stored => {
    const changed = change(stored);
    left = changed.left;
    return changed.run;
  });
  if (code === -1) showMessage('\r\n没有找到这次跑步的数据，没有压缩\n\n');
  if (code !== 0) return;
  raise('RUN_CHANGED', runKey, runKey);
  showMessage(`\n OK。压缩掉：${GetPercent(1 - left)}\n`);
}

/** What can't be undone is asked first, unless the run can be downloaded again. */
export function askToCompress(what: '路线' | '心率', canDownload: boolean, onPress: () => void) {
  if (canDownload) onPress();
  else showMessage(`\r\n${what}压缩后将不能恢复，确认么？\n`, [CANCEL, {text: `确认压缩${what}`, onPress}]);
}

/** Puts the track among the routes. */
export async function saveTrack(name: string, track: TrackLine) {
  const polylines = CompressRouteS(track, ALPHA_MAX_SAVE);
  const {gpsDistanceAccuracy} = GlobalState.config;
  const code = await AddNewTrack({
    key: String(Date.now()),
    name,
    totalDistance: lineLength(polylines, gpsDistanceAccuracy),
    polylines,
    shareStr: '',
    trackId: '',
  });
  if (code === 0) showMessage('\r\n已保存到[跑步 - 路线]');
}
