import {beatPeriod} from '@/platform/beatTimes';
import {startBeat, stopBeat} from '@/platform/sound';
import type {MetronomeSound} from '@/types/config';
import {toBeat} from './beat';
import {copyJson} from './CommonUtil';
import {METRONOME_TYPE_ACCEL, METRONOME_TYPE_FIX} from './Constants';
import {GlobalState} from './GlobalState';
import {changeSettings} from './settings';

/*
 * `MetronomePlayer`: steps per minute for the runner's ear. The clicks run on the audio clock by themselves; this counts
 * them, and changes rate and sound when enough have sounded.
 */

const sound = (name: string, type: MetronomeSound['type'] = 'wav') => ({checked: true, name, type});

/** The settings screen marks and clears the sounds right here. */
export let allAudios: MetronomeSound[] = [
  sound('drumsticks1'),
  sound('metronome2', 'mp3'),
  sound('woodblock3'),
  sound('click4'),
  sound('bongo5'),
  sound('sine6'),
];
export let isStarted = false;

let bpm = 188;
/** The sound that it beats with; the settings may have another for the next start of a run. */
let loaded = 0;
/** Beats at this rate, and those after which it rises. */
let stepCount = 0;
let stepTarget = 0;
/** Beats with this sound, also from before a pause, and those after which the next one takes its turn. */
let nextAudioStepCount = 0;
let nextAudioStepTarget = 0;

let counting: ReturnType<typeof setInterval> | undefined;
let countedAt = 0;

export function Init() {
  const {config} = GlobalState;
  if (!config.autoNextAudio) {
    LoadAudio();
    return;
  }
  if (config.allAudios) allAudios = copyJson(config.allAudios);
  changeSettings({metronomeAudio: -1});
  LoadNextAudio();
}

export function LoadAudio() {
  const {config} = GlobalState;
  if (!allAudios[config.metronomeAudio]) changeSettings({metronomeAudio: 0});
  loaded = config.metronomeAudio;
  if (isStarted) startBeat(bpm, loaded);
}

/** On to the next marked sound, round and round. */
export function LoadNextAudio() {
  const {config} = GlobalState;
  const next = () => {
    changeSettings({metronomeAudio: (config.metronomeAudio + 1) % allAudios.length});
  };
  next();
  for (let tried = 0; tried < allAudios.length && !allAudios[config.metronomeAudio].checked; tried++) next();
  LoadAudio();
}

export function Start() {
  const {config} = GlobalState;
  if (!config.metronome) return;
  const isFixed = config.metronomeType === METRONOME_TYPE_FIX;
  const rate = toBeat(Number(isFixed ? config.metronomeFix : config.metronomeMin));
  setTargets(rate);
  // One more than was set, as runners are used to.
  bpm = rate + 1;
  isStarted = true;
  startBeat(bpm, loaded);
  countedAt = Date.now();
  clearInterval(counting);
  counting = setInterval(count, 1000);
}

function setTargets(rate: number) {
  const {metronomeStep, nextAudioStep} = GlobalState.config;
  stepCount = 0;
  stepTarget = metronomeStep * rate;
  nextAudioStepTarget = nextAudioStep * rate;
}

/** Takes in the beats that have sounded since the last count. */
function count() {
  const now = Date.now();
  while (isStarted && countedAt + beatPeriod(bpm) * 1000 <= now) {
    countedAt += beatPeriod(bpm) * 1000;
    play();
  }
}

/** One beat. */
function play() {
  const {config} = GlobalState;
  if (!config.metronome) {
    Stop();
    return;
  }
  if (config.autoNextAudio && ++nextAudioStepCount >= nextAudioStepTarget) {
    nextAudioStepCount = 0;
    LoadNextAudio();
  }
  const canRise = config.metronomeType === METRONOME_TYPE_ACCEL && bpm < config.metronomeMax;
  if (canRise && ++stepCount >= stepTarget) {
    bpm++;
    setTargets(bpm);
    startBeat(bpm, loaded);
  }
}

export function Stop() {
  isStarted = false;
  clearInterval(counting);
  stopBeat();
}

/** The run's screen has gone. */
export const Finish = Stop;
