import {openAudio} from './audioContext';
import {beatPeriod, beatsUntil} from './beatTimes';
import {clickSamples} from './clicks';

/*
 * The metronome. Its clicks are put on the audio clock some seconds ahead, so they stay even however late the app's
 * own timers are. No audio, no clicks: a run goes on without them.
 */
type Audio = ReturnType<typeof openAudio>;
type Beat = {time: number; stop: () => void};

const AHEAD = 2.5;
const REFILL = 1000;

let audio: Audio | undefined;
let power: Promise<unknown> = Promise.resolve();
let refill: ReturnType<typeof setInterval> | undefined;
let scheduled: Beat[] = [];
let lastBeat = Number.NEGATIVE_INFINITY;

/** One after the other: a pause and a start may follow each other at once. */
function switchPower(on: boolean) {
  power = power.then(() => (on ? audio?.resume() : audio?.suspend())).catch(() => {});
}

/** Takes back the clicks still to come. */
function cancelComing(now: number) {
  for (const {time, stop} of scheduled) {
    if (time > now) stop();
    else lastBeat = time;
  }
  scheduled = [];
}

function loadClick(context: Audio, sound: number) {
  const samples = clickSamples(sound, context.sampleRate);
  const buffer = context.createBuffer(1, samples.length, context.sampleRate);
  buffer.copyToChannel(samples, 0);
  return buffer;
}

function clickAt(time: number, context: Audio, buffer: ReturnType<typeof loadClick>): Beat {
  const click = context.createBufferSource();
  click.buffer = buffer;
  click.connect(context.destination);
  click.start(time);
  return {time, stop: () => click.stop()};
}

function beat(context: Audio, bpm: number, sound: number) {
  const click = loadClick(context, sound);
  const period = beatPeriod(bpm);
  cancelComing(context.currentTime);
  let next = Math.max(lastBeat + period, context.currentTime + 0.05);
  const fill = () => {
    const now = context.currentTime;
    const coming = beatsUntil(next, period, now, now + AHEAD);
    next = coming.next;
    scheduled = scheduled.filter(({time}) => time > now - 2 * period);
    scheduled.push(...coming.beats.map(time => clickAt(time, context, click)));
  };
  clearInterval(refill);
  refill = setInterval(fill, REFILL);
  fill();
}

/** Starts beating, or goes on without a gap with another rate or sound. */
export function startBeat(bpm: number, sound: number) {
  try {
    audio ??= openAudio(() => refill && switchPower(true));
    beat(audio, bpm, sound);
    switchPower(true);
  } catch (error) {
    console.warn('metronome', error);
  }
}

export function stopBeat() {
  clearInterval(refill);
  refill = undefined;
  if (!audio) return;
  cancelComing(audio.currentTime);
  switchPower(false);
}
