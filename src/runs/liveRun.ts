import {heartRate} from '@/heartrate/heartRate';
import {startBackgroundTimer} from '@/platform/backgroundTimer';
import {keepAwake} from '@/platform/keepAwake';
import {stopLocating, watchPositions} from '@/platform/location';
import {showMessage} from '@/platform/message';
import {askPermission} from '@/platform/permissions';
import {isIOS} from '@/platform/system';
import {holdMessages} from '@/shell/afterRun';
import {AUTO_PAUSE_SPEED, AUTO_RUN_SPEED} from '@/shell/Constants';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {GetProcessJson} from '@/shell/LocalStore';
import * as MetronomePlayer from '@/shell/metronome';
import {saveSettings} from '@/shell/settings';
import {hush, speak, vibrate, vibrate2} from '@/shell/speech';
import type {Finished, RunEffect, RunEngine, RunEvent, RunSettings, RunState} from './engine';
import {goesOn} from './interrupted';
import {Journal, readJournal} from './journal';
import {NO_SIGNAL, newIntake, takeError, takePosition, troubleToTell} from './locationIntake';
import {mayLocate, onceAllowed} from './mayLocate';
import {RunClock} from './runClock';
import {endRun} from './saveRun';

/** Milliseconds between two pieces of the journal: a kill loses no more than these and the time of a write. */
const KEEP_EVERY = 3000;

const settingsNow = (): RunSettings => ({
  config: GlobalState.config,
  isIOS,
  AUTO_PAUSE_SPEED,
  AUTO_RUN_SPEED,
});

/** The run that has the phone's services. There is one at a time. */
let current: {happen(event: RunEvent<never>): void; isUnderWay(): boolean; now(): number} | undefined;

/** To be called when settings have changed during a run. */
export function settingsChanged() {
  heartRate.follow();
  current?.happen({kind: 'settings', at: current.now()});
}

/**
 * A run of one kind with all that it needs of the phone. It lives outside the screens: they open it, draw its state,
 * pass presses on and can come and go while it is under way.
 */
export class LiveRun<State extends RunState, Launch, Press, Detail> {
  private state: State | null = null;
  private shown: State | null = null;
  private readonly listeners = new Set<() => void>();
  private clock = new RunClock();
  private journal: Journal;
  private keptAt = 0;
  /** Changes with each opening and closing, so that what was begun before is recognised. */
  private visit = 0;
  private isEnding = false;
  private hasFailed = false;
  private stopServices: (() => void)[] = [];
  private stopTicks: (() => void) | undefined;
  private stopLocation: (() => void) | undefined;

  /** `store` puts a finished run where it belongs, and answers whether it is there. */
  constructor(
    private readonly engine: RunEngine<State, Launch, Press, Detail>,
    private readonly store: (finished: Finished<Detail>, source: string) => Promise<boolean>,
  ) {
    this.journal = new Journal(engine.kbn);
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** A new object after each change; null until the run is open. Its lists are the run's own: read them only. */
  readonly snapshot = (): State | null => {
    this.shown ??= this.state && {...this.state};
    return this.shown;
  };

  /** The run as far as it has come, in the form in which it is stored; null until it is open. */
  readonly result = (): Detail | null => {
    const {state, engine} = this;
    if (!state) return null;
    const settings = settingsNow();
    return state.isStored ? engine.finish(state, settings).detail : engine.soFar(state, this.now(), settings);
  };

  now(): number {
    return this.clock.now();
  }

  isUnderWay() {
    return !!this.state?.started && !this.state.isStored;
  }

  /** Joins the run under way, takes up one in which the app was closed, or makes a new one ready to start. */
  async open(launch: Launch) {
    if (this.isUnderWay()) return;
    if (current?.isUnderWay()) {
      showMessage('\r\n上一次跑步还没有结束');
      return;
    }
    const visit = ++this.visit;
    const interrupted = await this.findInterrupted();
    const state = Object.assign(this.engine.create(launch, settingsNow()), interrupted?.state);
    // One that was ended already is still to be stored.
    const isOn = !!interrupted && !state.stoped && (await this.goesOn(state, interrupted.keptAt));
    if (visit !== this.visit) return;

    this.state = state;
    this.clock = new RunClock(interrupted?.keptAt);
    this.journal = new Journal(this.engine.kbn, interrupted?.pieces, interrupted ? state : undefined);
    this.keptAt = 0;
    this.hasFailed = false;
    current = this;
    // A run that ended long ago is only to be stored: nobody wants to be asked for the location at home.
    if (!interrupted || isOn) this.startServices(state);
    if (interrupted) {
      this.carryOut(this.engine.restore(state, interrupted.keptAt, isOn, this.now()), interrupted.keptAt);
    } else {
      this.happen({kind: 'open', at: this.now()});
    }
    this.show();
  }

  private goesOn(state: State, keptAt: number) {
    const now = Date.now();
    return this.engine.isOver ? !this.engine.isOver(state, now) : goesOn(keptAt, now);
  }

  /** A store that can't be read has said so, and the runner wants to run. */
  private async findInterrupted() {
    try {
      const record = await GetProcessJson();
      return record.kbn === this.engine.kbn ? await readJournal(record) : null;
    } catch (error) {
      console.warn('interrupted run', error);
      return null;
    }
  }

  /** The screen goes. A run under way goes on without it. */
  readonly close = () => {
    if (this.isUnderWay()) return;
    this.visit++;
    // Cuts off what is still being said about the settings.
    if (this.state && !this.state.isStored) speak(' ');
    this.release();
    this.state = null;
    this.show();
  };

  press(press: Press) {
    this.happen({kind: 'press', at: this.now(), press});
  }

  happen(event: RunEvent<Press>) {
    const {state} = this;
    if (!state || this.isEnding || state.isStored) return;
    try {
      this.carryOut(this.engine.handle(state, event, settingsNow()), event.at);
    } catch (error) {
      this.tellFailure(event.kind === 'fix' ? 'GPS' : 'timer', error);
    }
    if (event.at - this.keptAt >= KEEP_EVERY) this.keep(event.at);
    this.show();
  }

  /** One failure of the rules must not stop the run, and one message is enough. */
  private tellFailure(title: string, error: unknown) {
    console.error(title, error);
    if (!this.hasFailed) showMessage(String(error), undefined, title);
    this.hasFailed = true;
  }

  private show() {
    this.shown = null;
    for (const listener of this.listeners) listener();
  }

  private keep(at: number) {
    if (!this.state?.started) return;
    this.keptAt = at;
    void this.journal.keep(this.state, at);
  }

  private carryOut(effects: RunEffect[], at: number) {
    for (const effect of effects) {
      switch (effect.kind) {
        case 'say':
          speak(effect.text, effect.stoppable);
          break;
        case 'hush':
          hush();
          break;
        case 'ticks':
          this.startTicks();
          break;
        case 'vibrate':
          effect.long ? vibrate2() : vibrate();
          break;
        case 'metronome':
          effect.on ? MetronomePlayer.Start() : MetronomePlayer.Stop();
          break;
        case 'location':
          effect.on ? void this.startLocation() : this.stopLocation?.();
          break;
        case 'message':
          showMessage(effect.text);
          break;
        case 'keep':
          this.keep(at);
          break;
        case 'end':
          void this.end(at);
          break;
      }
    }
  }

  /** Runs once, however often the button is held. */
  private async end(at: number) {
    const {state, engine} = this;
    if (!state || this.isEnding) return;
    this.isEnding = true;
    try {
      const finished = engine.finish(state, settingsNow());
      state.isStored = await endRun(() => this.store(finished, engine.source), state, this.journal, at);
    } catch (error) {
      state.stoped = false;
      this.tellFailure('Stridon', error);
    }
    this.isEnding = false;
    if (state.isStored) {
      this.release();
      void saveSettings();
    } else if (!this.stopTicks) {
      this.startServices(state);
    }
    this.show();
  }

  private startServices({gpsMode}: State) {
    MetronomePlayer.Init();
    this.startTicks();
    this.stopServices = [
      listen('ADD_TRACK_TO_TIME_RUN', naviPolylines =>
        this.happen({kind: 'route', at: this.now(), naviPolylines}),
      ),
      keepAwake(),
      holdMessages(),
      heartRate.listen(bpm => this.beat(bpm)),
      MetronomePlayer.Finish,
    ];
    // On iOS the app gets no ticks with the screen off unless it is being located.
    if (gpsMode || isIOS) void this.startLocation();
    // Its question comes after that for the location, which a run needs more.
    if (!this.engine.isOfOthers) this.stopServices.push(heartRate.hold());
  }

  private startTicks() {
    const stopBefore = this.stopTicks;
    this.stopTicks = startBackgroundTimer(() => {
      this.happen({kind: 'tick', at: this.now()});
      // Straps don't send on the second: without this some would stay empty, and a lost strap would be heard for ever.
      this.beat(heartRate.newest());
    }, 1000);
    stopBefore?.();
  }

  /** A run without any reading needs no series of zeros. */
  private beat(bpm: number) {
    if (!this.isUnderWay() || (bpm === 0 && this.state?.heartRateData.length === 0)) return;
    this.happen({kind: 'heartbeat', at: this.now(), bpm});
  }

  private release() {
    for (const stop of this.stopServices) stop();
    this.stopServices = [];
    this.stopTicks?.();
    this.stopTicks = undefined;
    this.stopLocation?.();
    if (current !== this) return;
    stopLocating();
    current = undefined;
  }

  /** Asks for the location, also again after a refusal. */
  private readonly startLocation = async () => {
    const {state} = this;
    this.stopLocation?.();
    let isWanted = true;
    this.stopLocation = () => {
      isWanted = false;
    };
    if (!state) return;
    const isAllowed = await mayLocate(state.gpsMode, this.engine.isByHand);
    if (!isWanted) return;
    state.isLocationRefused = !isAllowed;
    this.show();
    if (!isAllowed) {
      this.stopLocation = onceAllowed(state.gpsMode, this.startLocation);
      return;
    }
    this.stopLocation = this.watchLocation();
    // After the start: who locks the phone instead of answering is being recorded.
    void askPermission('backgroundLocation');
  };

  private watchLocation() {
    const {config} = GlobalState;
    const intake = newIntake(config, this.state?.polylines.at(-1)?.at(-1)?.time);
    const stopWatching = watchPositions({
      distanceFilter: config.distanceFilter,
      onError: reason => takeError(intake, reason, this.now()),
      onPosition: position => {
        const at = this.clock.now(position.time);
        const taken = takePosition(intake, position, at, GlobalState.config);
        if (taken) this.happen({kind: 'fix', at, ...taken});
      },
    });
    let isMessageOpen = false;
    const tell = (trouble: string) => {
      speak(NO_SIGNAL);
      // With the screen off many losses would leave as many messages.
      if (!isMessageOpen) showMessage(trouble, [{text: '确定', onPress: () => (isMessageOpen = false)}]);
      isMessageOpen = true;
    };
    const patience = setInterval(() => {
      const {gpsMode, mode} = this.state ?? {};
      const trouble = gpsMode && troubleToTell(intake, this.now(), mode === 'running');
      if (trouble) tell(trouble);
    }, 1000);
    return () => {
      clearInterval(patience);
      stopWatching();
    };
  }
}
