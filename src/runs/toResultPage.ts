import {toDetailParams} from '@/details/detailParams';
import {screenOfKind} from '@/details/screenOfKind';
import {copyJson, getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenProps} from '@/types/routes';
import type {RunDetail} from '@/types/run';
import type {RunState} from './engine';
import {getShownTrack, type TrackState} from './trackIntake';

/** A `LiveRun` of any kind. */
type ShownRun = {
  snapshot: () => (RunState & Pick<TrackState, 'smoother'> & {curNo?: number}) | null;
  result: () => RunDetail | null;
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
  // The run goes on adding to its own lists.
  const detail = copyJson(result);
  const screen = screenOfKind[detail.kbn];
  const {zone, compressPolyline: gpsCompressed} = GlobalState.config;
  if (state.isStored) {
    navigation.popTo('MainTab', {screen: '数据'});
    const opening = {from: 'RUN_STOPED', curNo: -1} as const;
    navigation.navigate(screen, {
      ...toDetailParams({...detail, gpsCompressed}, opening, zone),
      shownTrack: getShownTrack(state),
    });
    return;
  }
  const from = isFromMap ? 'RUN_MAP' : state.started ? 'RUN_STARTED' : '';
  navigation.navigate(screen, {
    ...toDetailParams(detail, {from, curNo: state.curNo ?? -1}, zone),
    shownTrack: getShownTrack(state),
    ...(!state.started && {date: getSysDate(), startTimeMilliSecond: undefined}),
  });
}
