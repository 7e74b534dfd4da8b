import {toDetailParams} from '../details/detailParams';
import {detailScreens} from '../details/detailScreens';
import {getSysDate} from '../shell/CommonUtil';
import {GlobalState} from '../shell/GlobalState';
import type {ScreenProps} from '../types/routes';
import type {Lap} from '../types/run';
import type {FinishedRun, RunState} from './engine';

/** A `LiveRun` of any kind. */
type ShownRun = {
  snapshot: () => (RunState & {curNo?: number}) | null;
  result: () => FinishedRun | null;
};

/**
 * Opens the details of a live run. Once it is stored they take the place of its screen, over the list of results; until
 * then they stand over that screen, or over its map, and show the run so far.
 */
export function toResultPage(
  navigation: Pick<ScreenProps<'Time_Run' | 'Interval_Run'>['navigation'], 'navigate' | 'popTo'>,
  run: ShownRun,
  isFromMap = false,
) {
  const state = run.snapshot();
  const result = run.result();
  if (!state || !result) return;
  const {detail} = result;
  const screen = detailScreens[detail.kbn];
  const {zone, compressPolyline: gpsCompressed} = GlobalState.config;
  if (state.isStored) {
    navigation.popTo('MainTab', {screen: '数据'});
    const opening = {from: 'RUN_STOPED', curNo: -1} as const;
    navigation.navigate(screen, toDetailParams({...detail, gpsCompressed}, opening, zone));
    return;
  }
  const from = isFromMap ? 'RUN_MAP' : state.started ? 'RUN_STARTED' : '';
  navigation.navigate(screen, {
    ...toDetailParams(detail, {from, curNo: state.curNo ?? -1}, zone),
    ...(!state.started && {date: getSysDate(), startTimeMilliSecond: undefined}),
    resultList: detail.resultList?.map(withoutResult),
  });
}

/** A lap that is still to come has nothing yet, rather than 0 m in 0 s. */
function withoutResult(lap: Lap): Lap {
  const {realDistance, realRunSecond, realRestSecond, ...planned} = lap;
  return realDistance || realRunSecond || realRestSecond ? lap : planned;
}
