import * as kv from '../platform/kv';
import {_get, _save, ClearProcess, getAllKeys, removeItem, SetProcess} from '../shell/LocalStore';
import type {Lap, ProcessKind} from '../types/run';
import type {RunState} from './engine';

/*
 * The journal of the run in progress: small pieces, written one after the other and never again, each with what changed
 * and what was added since the piece before. So a write costs the same in the fourth hour as in the first minute, and
 * whenever the app is killed, the pieces up to the last one make a whole state.
 */
const PREFIX = 'STORAGE_KEY_PROCESS_1_';

/** Milliseconds between two tries while the store refuses. */
const RETRY = 30_000;

type Line = RunState['polylines'];

type Piece = {
  /** When the newest event in it happened. */
  at: number;
  /** Fields with a new value. */
  fields: Record<string, unknown>;
  /** Laps that are new or changed, with their places, and how many laps there are. */
  laps: [place: number, lap: Lap][];
  lapCount: number;
  /** What was added to each list. The first segment of a line goes on with the last one before. */
  polylines: Line;
  newPolylines: Line;
  kmMarkers: RunState['kmMarkers'];
  heartRateData: RunState['heartRateData'];
  splits: RunState['splits'];
};

/** What the pieces so far hold, so that the next one holds the rest. */
function keptOf({speedList, polylines, newPolylines, kmMarkers, heartRateData, splits, ...fields}: RunState) {
  return {
    fields: new Map<string, unknown>(Object.entries(fields)),
    laps: [...speedList],
    polylines: endOf(polylines),
    newPolylines: endOf(newPolylines),
    kmMarkers: kmMarkers.length,
    heartRateData: heartRateData.length,
    splits: splits.length,
  };
}
type Kept = ReturnType<typeof keptOf>;

const nothing: Kept = {
  fields: new Map(),
  laps: [],
  polylines: {segments: 0, points: 0},
  newPolylines: {segments: 0, points: 0},
  kmMarkers: 0,
  heartRateData: 0,
  splits: 0,
};

function pieceAfter(kept: Kept, state: RunState, now: Kept, at: number): Piece {
  return {
    at,
    fields: Object.fromEntries([...now.fields].filter(([name, value]) => kept.fields.get(name) !== value)),
    laps: [...now.laps.entries()].filter(([place, lap]) => kept.laps[place] !== lap),
    lapCount: now.laps.length,
    polylines: addedTo(state.polylines, kept.polylines),
    newPolylines: addedTo(state.newPolylines, kept.newPolylines),
    kmMarkers: state.kmMarkers.slice(kept.kmMarkers),
    heartRateData: state.heartRateData.slice(kept.heartRateData),
    splits: state.splits.slice(kept.splits),
  };
}

const endOf = (line: Line) => ({segments: line.length, points: line.at(-1)?.length ?? 0});

const addedTo = (line: Line, {segments, points}: ReturnType<typeof endOf>): Line =>
  line
    .slice(Math.max(0, segments - 1))
    .map((segment, index) => (index === 0 && segments > 0 ? segment.slice(points) : segment));

function addTo(line: Line, [first, ...more]: Line) {
  if (first && line.length > 0) line[line.length - 1].push(...first);
  else if (first) line.push(first);
  line.push(...more);
}

export class Journal {
  private kept = nothing;
  private writing: Promise<boolean> | undefined;
  private waiting: {state: RunState; at: number} | undefined;
  private hasTold = false;
  private retryAt = 0;

  /** A journal that goes on after a restart has its `pieces`. */
  constructor(
    private readonly kbn: ProcessKind,
    private pieces = 0,
    state?: RunState,
  ) {
    if (state) this.kept = keptOf(state);
  }

  /** Writes what is new, and answers whether it could. What comes during a write follows it. */
  keep(state: RunState, at: number): Promise<boolean> {
    if (at < this.retryAt) return Promise.resolve(false);
    this.waiting = {state, at};
    this.writing ??= this.write().finally(() => {
      this.writing = undefined;
    });
    return this.writing;
  }

  /** The same at once, whatever failed before; the runner hears of a failure. */
  async keepForSure(state: RunState, at: number): Promise<boolean> {
    await this.writing;
    this.retryAt = 0;
    this.hasTold = false;
    return this.keep(state, at);
  }

  private async write(): Promise<boolean> {
    while (this.waiting) {
      const {state, at} = this.waiting;
      this.waiting = undefined;
      const now = keptOf(state);
      const {startTimeMilliSecond} = state;
      const text = JSON.stringify(pieceAfter(this.kept, state, now, at));
      if (!(await this.store(`${PREFIX}${startTimeMilliSecond}_${this.pieces}`, text))) {
        this.retryAt = at + RETRY;
        return false;
      }
      this.kept = now;
      this.pieces++;
      if (this.pieces === 1) await SetProcess(this.kbn, {startTimeMilliSecond}, {});
    }
    return true;
  }

  /** The store tells the user of every failure; in the middle of a run once is enough. */
  private async store(key: string, text: string): Promise<boolean> {
    if (!this.hasTold) {
      this.hasTold = (await _save(key, text)) !== 0;
      return !this.hasTold;
    }
    return kv.set(key, text).then(
      () => true,
      () => false,
    );
  }

  /** The run is stored, and nothing of the journal is needed any more. The pieces go while the app goes on. */
  async clear() {
    await this.writing;
    await ClearProcess();
    const keys = await pieceKeys();
    void Promise.all(keys.map(removeItem));
  }
}

const numbersOf = (key: string) => key.slice(PREFIX.length).split('_').map(Number);

/** Oldest first. */
async function pieceKeys(): Promise<string[]> {
  const keys = (await getAllKeys()).filter(key => key.startsWith(PREFIX));
  return keys.sort((one, other) => {
    const [start, piece] = numbersOf(one);
    const [otherStart, otherPiece] = numbersOf(other);
    return start - otherStart || piece - otherPiece;
  });
}

/** The state of the run that was interrupted last, when its journal ends, and its pieces; null when there is none. */
export async function readJournal() {
  const keys = await pieceKeys();
  const [newest] = numbersOf(keys.at(-1) ?? '');
  const ownKeys = keys.filter(key => numbersOf(key)[0] === newest);
  if (ownKeys.length === 0) return null;
  const fields: Record<string, unknown> = {};
  const speedList: Lap[] = [];
  const polylines: Line = [];
  const newPolylines: Line = [];
  const kmMarkers: RunState['kmMarkers'] = [];
  const heartRateData: number[] = [];
  const splits: RunState['splits'] = [];
  let keptAt = 0;
  for (const text of await Promise.all(ownKeys.map(key => _get(key)))) {
    const piece: Piece = JSON.parse(text);
    keptAt = piece.at;
    Object.assign(fields, piece.fields);
    for (const [place, lap] of piece.laps) speedList[place] = lap;
    speedList.length = piece.lapCount;
    addTo(polylines, piece.polylines);
    addTo(newPolylines, piece.newPolylines);
    kmMarkers.push(...piece.kmMarkers);
    heartRateData.push(...piece.heartRateData);
    splits.push(...piece.splits);
  }
  const state = {...fields, speedList, polylines, newPolylines, kmMarkers, heartRateData, splits};
  return {state, keptAt, pieces: ownKeys.length};
}
