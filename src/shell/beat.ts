import type {Config} from '@/types/config';
import {METRONOME_TYPE_FIX} from './Constants';

/** Steps per minute between which the metronome beats. */
const SLOWEST = 30;
const FASTEST = 300;
const USUAL = 180;

/** A rate that the metronome can beat, whatever was stored. */
export const toBeat = (rate: number) => Math.min(FASTEST, Math.max(SLOWEST, Math.trunc(rate) || USUAL));

/** The rate, or the two between which it rises: "(180)" or "(170 - 190)". */
export const beatText = ({
  metronomeType,
  metronomeFix,
  metronomeMin,
  metronomeMax,
}: Pick<Config, 'metronomeType' | 'metronomeFix' | 'metronomeMin' | 'metronomeMax'>) =>
  metronomeType === METRONOME_TYPE_FIX ? `(${metronomeFix})` : `(${metronomeMin} - ${metronomeMax})`;
