import {toDetailParams} from '@/details/detailParams';
import {copyJson} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenProps} from '@/types/routes';
import {race} from './index';

/** Shows the race so far over its screen; once it has ended, what was stored of it over the list of results. */
export function toRaceResult(navigation: ScreenProps<'StartRace'>['navigation']) {
  const state = race.snapshot();
  const detail = race.result();
  if (!state || !detail) return;
  if (state.isStored) navigation.popTo('MainTab', {screen: '数据'});
  if (!state.line) return;
  const opening = {from: state.isStored ? 'RUN_STOPED' : 'RUN_STARTED'} as const;
  navigation.navigate('RaceResult', {
    ...toDetailParams(copyJson(detail), opening, GlobalState.config.zone),
    fireTimeMilliSecond: state.gun,
  });
}
