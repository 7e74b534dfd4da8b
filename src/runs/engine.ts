import type {Config} from '@/types/config';
import type {Lap, ProcessKind, RunDetail} from '@/types/run';
import type {LatLng, TrackPoint} from '@/types/track';

/** A live position in the stored coordinates. */
export type GpsFix = TrackPoint & {time: number; ele: number | null};

/** What happens to a run, each with its instant `at` in milliseconds since 1970. */
export type RunEvent<Press> =
  /** The run's screen has opened; nothing has started yet. */
  | {kind: 'open'; at: number}
  /** Once a second from then on. With the screen off it can be late, so times are never counted in ticks. */
  | {kind: 'tick'; at: number}
  /**
   * A fix arrives after it was made, sometimes many seconds later and in a heap: `madeAt` is its time by the clock of
   * all other events. The speed is in metres per second, null when unknown.
   */
  | {kind: 'fix'; at: number; madeAt: number; fix: GpsFix; accuracy: number | null; speed: number | null}
  /** 0 when the strap has no reading. */
  | {kind: 'heartbeat'; at: number; bpm: number}
  /** A route to follow came in while the run was open. */
  | {kind: 'route'; at: number; naviPolylines: TrackPoint[][]}
  /** The runner changed the settings in the middle of the run. */
  | {kind: 'settings'; at: number}
  | {kind: 'press'; at: number; press: Press};

/** What an engine wants done. The service carries effects out in their order. */
export type RunEffect =
  /** The next text may cut off a stoppable one. */
  | {kind: 'say'; text: string; stoppable?: boolean}
  /** What is being said and what waits to be said has lost its meaning. */
  | {kind: 'hush'}
  /** The next tick comes a second from now. */
  | {kind: 'ticks'}
  | {kind: 'vibrate'; long?: boolean}
  | {kind: 'metronome'; on: boolean}
  | {kind: 'location'; on: boolean}
  | {kind: 'message'; text: string}
  /** Something changed that can't wait for the journal's next piece. */
  | {kind: 'keep'}
  /** The run is over: store it. */
  | {kind: 'end'};

/** What an engine may know of settings and phone. The service hands it over anew with each event. */
export type RunSettings = {
  config: Config;
  isIOS: boolean;
  /** Metres per second. */
  AUTO_PAUSE_SPEED: number;
  AUTO_RUN_SPEED: number;
};

/** A time taken in the middle of a lap, which is named by its place in `speedList`; `dis` are metres into the lap. */
export type RunSplit = {lap: number; dis: number; at: number};

/** A lap of an athlete, both by their places, whom somebody at the track times. */
export type TrackPress = {athlete: number; lap: number; at: number};

/**
 * What service, journal and saving know of every run. The lists only grow, and the journal stores what was added to
 * them. All else is replaced when it changes, never altered in place, and so is each lap: that is how the journal and
 * the screens see a change.
 */
export type RunState = {
  startTimeMilliSecond: number | null;
  /** Empty before the start. */
  mode: '' | 'running' | 'resting';
  started: boolean;
  /** The run is over and its result is being stored. If that fails, the run is back in its rest. */
  stoped: boolean;
  /** The result is in the list of runs: the screen can go. */
  isStored: boolean;
  /** Whole seconds since the start. */
  totalSecond: number;
  /** The distance comes from fixes. Without it the run needs no location. */
  gpsMode: boolean;
  /** The runner didn't allow the location that the run asked for. */
  isLocationRefused: boolean;

  speedList: Lap[];
  /** The track as it was measured and as the smoother draws it; the last segment is under way. */
  polylines: GpsFix[][];
  newPolylines: GpsFix[][];
  /** Where each whole kilometre was passed. */
  kmMarkers: LatLng[];
  /** One value for each second since the start, 0 without a reading. */
  heartRateData: number[];
  /** Times taken on the way through the laps of a workout. */
  splits: RunSplit[];
  /** What was pressed for the athletes of a track race. */
  presses: TrackPress[];
};

/** What a run's screen shows, kept with the run: map or figures, kilometres or metres. */
export type RunView = {showMap: boolean; isOnlyMap: boolean; showKm1: boolean; showKm2: boolean};

export type Finished<Detail> = {
  detail: Detail;
  /** The run has no name of its own: the address of its first point will do, once it is known. */
  isNamedByPlace: boolean;
};
export type FinishedRun = Finished<RunDetail>;

/**
 * The rules of one kind of run. An engine changes the state that it is given and answers what is to be done; it never
 * looks at a clock and never touches the phone. `Detail` is the form in which its runs are stored.
 */
export type RunEngine<State extends RunState, Launch, Press, Detail = RunDetail> = {
  /** Names the run in the record of the run in progress. */
  kbn: ProcessKind;
  /** The reason that listeners hear when the finished run has joined the list. */
  source: string;
  /** Timed by presses alone: the location matters only for staying awake, and nobody hears when it is missing. */
  isByHand?: boolean;
  /** The runs of others have no heart rate. */
  isOfOthers?: boolean;
  create(launch: Launch, settings: RunSettings): State;
  handle(state: State, event: RunEvent<Press>, settings: RunSettings): RunEffect[];
  /** Whether a run that the app comes back to is over by now. Without it the runner is asked after a while. */
  isOver?(state: State, at: number): boolean;
  /**
   * The app was closed in the middle of the run and is back `at`; the journal ends at `keptAt`. Either the clocks have
   * just run on, or the run ended there.
   */
  restore(state: State, keptAt: number, goesOn: boolean, at: number): RunEffect[];
  /** What to store. The state stays as it is, so that a run that can't be stored goes on in its rest. */
  finish(state: State, settings: RunSettings): Finished<Detail>;
  /** The same of a run under way, with the lap that is being run. The state stays as it is. */
  soFar(state: State, at: number, settings: RunSettings): Detail;
};
