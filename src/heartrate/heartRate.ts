import {useSyncExternalStore} from 'react';
import {healthStore} from '@/platform/healthStore';
import {needsTap} from '@/platform/strap';
import {whileSeen} from '@/platform/whileSeen';
import {heartRateStraps} from '@/records/lists';
import {GlobalState} from '@/shell/GlobalState';
import {watchHealthStore} from './health';
import {StrapKeeper, type StrapState} from './strap';

export type HeartRateNow = StrapState & {
  /** The newest reading, null while there is none. */
  bpm: number | null;
  /** Grows with each reading. */
  beats: number;
  isPickerOpen: boolean;
};

/** Milliseconds for which a reading stands: straps send about once a second, but not on the second. */
const STANDS_FOR = 3000;

const isRunningOn = () => GlobalState.config.heartRate_running;

/** The newest reading, null when there is none any more. */
let reading: number | null = null;
let oblivion: ReturnType<typeof setTimeout> | undefined;
let beats = 0;
let isPickerOpen = false;
/** The list opens by itself once, not after each dialog. */
let wasOffered = false;
let shown: HeartRateNow | undefined;
const listeners = new Set<() => void>();
const hearers = new Set<(bpm: number) => void>();

function show() {
  shown = undefined;
  for (const listener of listeners) listener();
}

function take(bpm: number | null) {
  if (bpm === null && reading === null) return;
  clearTimeout(oblivion);
  reading = bpm;
  if (bpm !== null) {
    beats++;
    oblivion = setTimeout(() => take(null), STANDS_FOR);
  }
  show();
  for (const hear of hearers) hear(bpm ?? 0);
}

const strap = new StrapKeeper(take, show);

const startSource = {
  BLE: () => strap.start(),
  HEALTH: () =>
    healthStore ? watchHealthStore(healthStore, sample => take(sample?.bpm ?? null)) : strap.start(),
};

const holds = new Set<() => boolean>();
let source: keyof typeof startSource | undefined;
let stopSource: (() => void) | undefined;

/** Takes up a change of the settings: heart rate on or off, strap or health store. */
function follow() {
  const wanted = [...holds].some(isWanted => isWanted()) ? GlobalState.config.heartRate_source : undefined;
  if (wanted === source) return;
  stopSource?.();
  take(null);
  source = wanted;
  stopSource = wanted && startSource[wanted]();
}

/**
 * The runner's heart rate, from the strap or the health store that the settings name. It is there while somebody holds it;
 * screens only show it.
 */
export const heartRate = {
  /** Until the answer is called; without `isWanted`, while heart rate is on for runs. */
  hold(isWanted = isRunningOn): () => void {
    const hold = () => isWanted();
    holds.add(hold);
    follow();
    return () => {
      holds.delete(hold);
      follow();
      if (holds.size > 0) return;
      wasOffered = false;
      heartRate.closePicker();
    };
  },
  follow,
  /** Hears each reading when it comes, 0 when there are none any more. */
  listen(hear: (bpm: number) => void): () => void {
    hearers.add(hear);
    return () => {
      hearers.delete(hear);
    };
  },
  /** The newest reading while it still stands, else 0. */
  newest: (): number => reading ?? 0,

  search: strap.search,
  choose: strap.choose,
  disconnect: strap.disconnect,

  openPicker() {
    isPickerOpen = true;
    show();
  },
  closePicker() {
    isPickerOpen = false;
    show();
  },
  /** Opens the picker when a strap is wanted and none is remembered. */
  offerStraps() {
    if (source !== 'BLE' || needsTap || wasOffered || heartRateStraps.rows().length > 0) return;
    wasOffered = true;
    // An iPhone shows no popup while another one is still closing.
    setTimeout(() => {
      if (source !== 'BLE') return;
      heartRate.openPicker();
      strap.search();
    }, 600);
  },
};

function snapshot(): HeartRateNow {
  shown ??= {...strap.snapshot(), bpm: reading, beats, isPickerOpen};
  return shown;
}

const subscribe = (listener: () => void) =>
  whileSeen(draw => {
    listeners.add(draw);
    return () => {
      listeners.delete(draw);
    };
  }, listener);

/** The heart rate as it stands, for a component. */
export const useHeartRate = () => useSyncExternalStore(subscribe, snapshot);
