import {installedConfig} from '@/shell/presets/settings';
import {isRepeat, remember, type SpeechMemory} from '@/shell/speechRules';
import type {Config} from '@/types/config';
import type {RunDetail} from '@/types/run';
import type {RunEffect, RunEngine, RunEvent, RunSettings, RunState} from './engine';
import {timeRunEngine} from './timeRun/engine';
import type {TimeRunLaunch, TimeRunPress, TimeRunState} from './timeRun/state';

/** Metres east and north of the start after so many metres of running. */
export type Path = (metres: number) => [east: number, north: number];

export const straight: Path = metres => [metres * 0.6, metres * 0.8];

const STRAIGHT = 84.39;
const RADIUS = 36.5;
const BEND = Math.PI * RADIUS;

/** A running track of 400 m. */
export const lap: Path = metres => {
  const along = metres % (2 * (STRAIGHT + BEND));
  const half = along < STRAIGHT + BEND ? 1 : -1;
  const rest = along % (STRAIGHT + BEND);
  const angle = Math.max(0, rest - STRAIGHT) / RADIUS;
  const east = Math.min(rest, STRAIGHT) - STRAIGHT / 2 + RADIUS * Math.sin(angle);
  return [half * east, -half * RADIUS * Math.cos(angle)];
};

const EARTH = 6378137;
const HOME = {latitude: 48.2, longitude: 16.4};
const degrees = (metres: number) => (metres / EARTH) * (180 / Math.PI);

export const placeAt = ([east, north]: [number, number]) => ({
  latitude: HOME.latitude + degrees(north),
  longitude: HOME.longitude + degrees(east) / Math.cos((HOME.latitude * Math.PI) / 180),
});

/** How the two systems tell a standing runner. */
const PHONES = {
  android: {isIOS: false, AUTO_PAUSE_SPEED: 0.3, AUTO_RUN_SPEED: 0.5},
  ios: {isIOS: true, AUTO_PAUSE_SPEED: 0.5, AUTO_RUN_SPEED: 1.2},
};

type Setup = {config?: Partial<Config>; phone?: keyof typeof PHONES; path?: Path};

/** A text on its way through the voice of the phone. */
type Spoken = {text: string; stoppable: boolean; wait: number; until: number; isCut: boolean};

/** Milliseconds that a voice takes for a text, more or less. */
const speakingTime = (text: string) => 300 + 230 * text.replace(/\s/g, '').length;

const SILENCE: SpeechMemory = {canStopPreSpeak: false, preSpeakStr: '', preSpeakTime: 0};

/** A run of a test: a runner with a phone, for whom hours pass in no time. */
export class EngineRunner<State extends RunState, Launch, Press, Detail = RunDetail> {
  now = Date.UTC(2026, 4, 1, 6);
  readonly settings: RunSettings;
  state: State;
  /** All that was heard, each text with the second of the run. */
  readonly said: [second: number, text: string][] = [];
  readonly effects: RunEffect[] = [];
  /** The same texts as a voice gets through them, which takes its time. */
  readonly spoken: Spoken[] = [];
  metres = 0;
  private readonly path: Path;
  private speech: SpeechMemory = SILENCE;
  /** What is being said, and what waits. */
  private voice: Spoken[] = [];

  constructor(
    readonly engine: RunEngine<State, Launch, Press, Detail>,
    launch: Launch,
    {config = {}, phone = 'android', path = straight}: Setup,
  ) {
    const {isIOS} = PHONES[phone];
    const settings = Object.assign(installedConfig(isIOS, 390), {countDown: 0}, config);
    this.settings = {config: settings, ...PHONES[phone]};
    this.state = engine.create(launch, this.settings);
    this.path = path;
  }

  happen(event: RunEvent<Press>) {
    const effects = this.engine.handle(this.state, event, this.settings);
    this.effects.push(...effects);
    for (const effect of effects) {
      if (effect.kind === 'hush') {
        this.speech = SILENCE;
        this.hush(event.at);
      }
      if (effect.kind === 'say') this.hear(effect.text, effect.stoppable ?? false, event.at);
    }
  }

  private hush(at: number) {
    for (const text of this.voice) text.isCut = text.until > at;
    this.voice = [];
  }

  private hear(text: string, stoppable: boolean, at: number) {
    this.voice = this.voice.filter(({until}) => until > at);
    if (this.speech.canStopPreSpeak && this.voice.every(before => before.stoppable)) this.hush(at);
    if (isRepeat(text, this.speech, at)) return;
    this.speech = remember(text, stoppable, at);
    const from = this.voice.at(-1)?.until ?? at;
    const spoken = {text, stoppable, wait: from - at, until: from + speakingTime(text), isCut: false};
    this.voice.push(spoken);
    this.spoken.push(spoken);
    this.said.push([Math.floor((at - (this.state.startTimeMilliSecond ?? at)) / 1000), text]);
  }

  /** A fix from where the runner is, or from beside it; a late one was made earlier. */
  fix({late = 0, speed = null as number | null, aside = 0} = {}) {
    const madeAt = this.now - late;
    const [east, north] = this.path(this.metres);
    const fix = {...placeAt([east + aside, north]), time: madeAt, ele: 200};
    this.happen({kind: 'fix', at: this.now, madeAt, fix, accuracy: 5, speed});
  }

  /** Seconds go by at so many metres each, with a fix after every `fixEvery` of them, or none. */
  go(seconds: number, speed: number, {fixEvery = 1, bpm = 0} = {}) {
    for (let second = 1; second <= seconds; second++) {
      this.now += 1000;
      this.metres += speed;
      this.happen({kind: 'tick', at: this.now});
      if (bpm > 0) this.happen({kind: 'heartbeat', at: this.now, bpm});
      if (fixEvery > 0 && second % fixEvery === 0) this.fix({speed});
    }
  }
}

type FreeSetup = Setup & {launch?: TimeRunLaunch};

export class TestRunner extends EngineRunner<TimeRunState, TimeRunLaunch, TimeRunPress> {
  constructor({launch = {}, ...setup}: FreeSetup = {}) {
    super(timeRunEngine, launch, setup);
  }

  press(button: 'start' | 'rest' | 'lap' | 'run' | 'end' | 'lock') {
    this.happen({kind: 'press', at: this.now, press: {button}});
  }
}
