import {GetSpeekNaviString2, startGuidance} from '@/records/GeoUtil';
import type {Config} from '@/types/config';
import type {TrackPoint} from '@/types/track';
import type {RunEffect} from '../engine';
import type {TimeRunState} from './state';

/** The fields that begin to follow a route, which is ready for guidance. */
export const newGuidance = (naviPolylines: TrackPoint[][]) => ({naviPolylines, guidance: startGuidance});

function instruction(state: TimeRunState, moved: number, at: number, config: Config): string {
  const track = state.polylines.at(-1) ?? [];
  if (state.naviPolylines.length === 0 || track.length < 2) return '';
  const {guidance, text} = GetSpeekNaviString2(state.guidance, state.naviPolylines, track, moved, at, config);
  state.guidance = guidance;
  return text;
}

/** After each fix that counts, when something new is to be said. */
export function guideOn(state: TimeRunState, moved: number, at: number, config: Config): RunEffect[] {
  const text = moved > 0 ? instruction(state, moved, at, config) : '';
  return text ? [{kind: 'say', text}, {kind: 'vibrate'}] : [];
}

/** The current instruction, to follow another text. */
export function guideNow(state: TimeRunState, at: number, config: Config): string {
  const text = instruction(state, 0, at, config);
  return text && `，${text}`;
}
