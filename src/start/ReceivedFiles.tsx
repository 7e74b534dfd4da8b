import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {onReceivedFile, type ReceivedFile} from '@/platform/receivedFiles';
import {isIOS} from '@/platform/system';
import {isInChina} from '@/records/GeoUtil';
import {DecompressGPSLine_Array2Json, GetRunDetailJson} from '@/records/RunDataUtil';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {GetProcessJson} from '@/shell/LocalStore';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import type {StoredRunDetail} from '@/types/run';
import {useHasScreen} from '@/ui/useHasScreen';
import {forget, keepSource, Refusal, readReceivedRun, saveGpx2LocalResult} from './receivedRun';

/** Takes files that were opened with the app or shared into it, one at a time, and asks what is to become of them. */
export function ReceivedFiles() {
  const navigation = useNavigation<ScreenProps<'MainTab'>['navigation']>();
  const hasScreen = useHasScreen();
  const isBusy = useRef(false);
  const {firtTimeOpen} = useSettings();
  const mayRead = isIOS || !firtTimeOpen;
  const [received, setReceived] = useState<ReceivedFile>();
  const [isReading, setIsReading] = useState(false);

  async function receive(file: ReceivedFile) {
    if (isBusy.current) return forget(file);
    isBusy.current = true;
    setIsReading(true);
    const filePath = await keepSource(file).catch(() => undefined);
    const run = await readReceivedRun(file).catch(explain);
    await forget(file);
    isBusy.current = false;
    setIsReading(false);
    if (run) offer({...run, filePath});
  }
  useEffect(() => onReceivedFile(setReceived), []);
  // Not before the user has agreed to the privacy policy: the place of a run goes out for its name.
  useEffect(() => {
    if (!received || !mayRead) return;
    setReceived(undefined);
    void receive(received);
  }, [received, mayRead]);

  function offer(run: StoredRunDetail) {
    const {date, totalSecond = 0, startTimeMilliSecond, polylines} = run;
    const hasTrack = !!polylines?.[0]?.length;
    if (GlobalState.currentRouteName === 'Time_Run') {
      if (hasTrack) raise('ADD_TRACK_TO_TIME_RUN', DecompressGPSLine_Array2Json(polylines));
      return;
    }
    if (!date || totalSecond <= 0 || !startTimeMilliSecond) {
      // A planned route takes no time.
      if (totalSecond > 0) showMessage('\r\n文件里没有跑步的日期和时间，不能导入跑步数据\r\n');
      gotoTrackAdd(run);
      return;
    }
    showMessage(`\r确定要导入${date}?\r\n`, [
      {text: 'No，不导入'},
      {text: 'Yes，导入数据', onPress: () => void importRun(run).catch(explain)},
      ...(hasTrack ? [{text: 'Yes，导入路线', onPress: () => gotoTrackAdd(run)}] : []),
    ]);
  }

  async function importRun(run: StoredRunDetail) {
    const code = await saveGpx2LocalResult(run);
    if (code === 1) showMessage(`\n${run.date}已有跑步记录，导入失败\n`);
    else if (code < 0) showMessage(`\n${run.date}导入失败\n`);
    else await gotoRunDetail(run);
  }

  /** The details stand on the main screen, unless a run is under way, whose screen mustn't go. */
  async function gotoRunDetail({startTimeMilliSecond, totalDistance}: StoredRunDetail) {
    const stored = await GetRunDetailJson(startTimeMilliSecond ?? '');
    if (!stored) return;
    const {kbn: running} = await GetProcessJson();
    if (!navigation.isFocused() && running === 'null') navigation.popToTop();
    navigation.navigate('Time_Detail', {
      ...stored,
      from: 'LOAD_GPX',
      kbn: 'time',
      comment: stored.comment ?? '',
      zone: stored.zone ?? GlobalState.config.zone,
      totalDistance: Math.round(1000 * Number(totalDistance)),
    });
  }

  function gotoTrackAdd({author, trackName, totalMeter = 0, polylines = [], wayPoint}: StoredRunDetail) {
    const first = polylines[0]?.[0];
    if (!first || ['Track_Add', 'MapBox_Track_Add'].includes(GlobalState.currentRouteName)) return;
    const line = DecompressGPSLine_Array2Json(polylines).filter(segment => segment.length > 1);
    if (line.length === 0) return;
    const [{latitude, longitude}] = line[0];
    const isMapBox = GlobalState.config.isMapBox || !isInChina(latitude, longitude);
    const editor = isMapBox ? 'MapBox_Track_Add' : 'Track_Add';
    if (!hasScreen(editor)) {
      showMessage('路线编辑还没有做好，这条路线暂时不能打开。');
      return;
    }
    navigation.navigate(editor, {
      from: 'LOAD_GPX',
      mode: 'ADD',
      shareName: author,
      name: trackName,
      totalDistance: totalMeter,
      polylines: line,
      wayPoints: wayPoint,
    });
  }

  return <LoadingDialog visible={isReading} message="正在解析..." />;
}

function explain(error: unknown): null {
  if (error instanceof Refusal) {
    showMessage(error.message);
  } else {
    console.error(error);
    showMessage('\n有bug，为了debug请把文件发给作者，谢谢\n');
  }
  return null;
}
