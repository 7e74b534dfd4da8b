import * as kv from '@/platform/kv';
import {
  _get,
  type Documents,
  GetRunDetail,
  getAllKeys,
  idleProcess,
  processDocument,
  tellSaveError,
} from '@/shell/LocalStore';
import type {Lap, ProcessKind, ProcessRecord} from '@/types/run';
import type {RunState} from './engine';

/*
 * The journal of the run in progress: small pieces, written one after the other and never again, each with what changed
 * and what was added since the piece before. So a write costs the same in the fourth hour as in the first minute, and
 * whenever the app is killed, the pieces up to the last one make a whole state.
 */
const PREFIX = 'STORAGE_KEY_PROCESS_1_';
/** Behind it: "time_1714521600000_0", the kind of the run, its start, and the number of the piece. */
const journalOf = (kbn: string, start: unknown) => `${PREFIX}${kbn}_${start}_`;

/** The first piece lies there twice: without it the others say nothing. */
const COPY = 'copy';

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
} & Partial<Pick<RunState, GrowingList>>;

const LISTS = ['kmMarkers', 'heartRateData', 'splits', 'presses'] as const;
type GrowingList = (typeof LISTS)[number];
const ofLists = <Value>(ofList: (name: GrowingList) => Value) =>
  Object.fromEntries(LISTS.map(name => [name, ofList(name)])) as Record<GrowingList, Value>;
const addedToLists = (state: RunState, lengths: Record<GrowingList, number>) =>
  ofLists<unknown[]>(name => state[name].slice(lengths[name])) as Pick<RunState, GrowingList>;

/** What the pieces so far hold, so that the next one holds the rest. */
function keptOf(state: RunState) {
  const {speedList, polylines, newPolylines, kmMarkers, heartRateData, splits, presses, ...fields} = state;
  return {
    fields: new Map<string, unknown>(Object.entries(fields)),
    laps: [...speedList],
    polylines: endOf(polylines),
    newPolylines: endOf(newPolylines),
    lengths: ofLists(name => state[name].length),
  };
}
type Kept = ReturnType<typeof keptOf>;

const nothing: Kept = {
  fields: new Map(),
  laps: [],
  polylines: {segments: 0, points: 0},
  newPolylines: {segments: 0, points: 0},
  lengths: ofLists(() => 0),
};

function pieceAfter(kept: Kept, state: RunState, now: Kept, at: number): Piece {
  return {
    at,
    fields: Object.fromEntries([...now.fields].filter(([name, value]) => kept.fields.get(name) !== value)),
    laps: [...now.laps.entries()].filter(([place, lap]) => kept.laps[place] !== lap),
    lapCount: now.laps.length,
    polylines: addedTo(state.polylines, kept.polylines),
    newPolylines: addedTo(state.newPolylines, kept.newPolylines),
    ...addedToLists(state, kept.lengths),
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

  nameOf({startTimeMilliSecond}: RunState) {
    return journalOf(this.kbn, startTimeMilliSecond);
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

  /** The same at once, whatever failed before. Of a failure the runner will hear when the run can't be stored. */
  async keepNow(state: RunState, at: number): Promise<boolean> {
    await this.writing;
    this.retryAt = 0;
    this.hasTold = true;
    return this.keep(state, at);
  }

  private async write(): Promise<boolean> {
    while (this.waiting) {
      const {state, at} = this.waiting;
      this.waiting = undefined;
      const now = keptOf(state);
      const {startTimeMilliSecond: start} = state;
      const text = JSON.stringify(pieceAfter(this.kept, state, now, at));
      const documents: Documents = [[this.nameOf(state) + this.pieces, text]];
      if (this.pieces === 0) {
        documents.push([this.nameOf(state) + COPY, text]);
        // After a restart the app goes on with the run that this record names.
        documents.push(processDocument({kbn: this.kbn, state: start, props: {}}));
      }
      if (!(await this.store(documents))) {
        this.retryAt = at + RETRY;
        return false;
      }
      this.kept = now;
      this.pieces++;
    }
    return true;
  }

  /** In the middle of a run one message about a failing store is enough. */
  private async store(documents: Documents): Promise<boolean> {
    try {
      await kv.set(documents);
      return true;
    } catch (error) {
      if (!this.hasTold) tellSaveError(documents[0][0], error);
      this.hasTold = true;
      return false;
    }
  }
}

async function journalKeys(journal = PREFIX): Promise<string[]> {
  return (await getAllKeys()).filter(key => key.startsWith(journal));
}

/** Without its first piece a journal says nothing. One that can't be read may have it. */
async function hasBeginning(journal: string): Promise<boolean> {
  const texts = await Promise.all(['0', COPY].map(piece => _get(journal + piece).catch(() => 'unread')));
  return texts.some(text => text !== '');
}

/**
 * Removes the `finished` journal and those of all runs that are stored. One that isn't was interrupted and couldn't be read
 * when its turn came: the next start of the app tries again. The beginnings go in one step with the record of the run in
 * progress: a journal that the app leaves behind when it is closed must not bring a deleted run back.
 */
export async function clearJournals(finished: string) {
  let next = processDocument(idleProcess);
  const done: string[] = [];
  const beginnings: Documents = [];
  const isOver = new Map<string, boolean>();
  for (const key of await journalKeys()) {
    const [kbn, start, piece] = key.slice(PREFIX.length).split('_');
    const journal = journalOf(kbn, start);
    if (!isOver.has(journal)) {
      const isStored = journal === finished || !!(await GetRunDetail(start));
      isOver.set(journal, isStored || !(await hasBeginning(journal)));
    }
    if (!isOver.get(journal)) next = processDocument({kbn, state: start, props: {}});
    else done.push(key);
    if (isOver.get(journal) && ['0', COPY].includes(piece)) beginnings.push([key, '']);
  }
  await kv.set([next, ...beginnings]);
  await kv.remove(done);
}

async function readPiece(key: string): Promise<Piece | null> {
  try {
    return JSON.parse(await _get(key));
  } catch {
    return null;
  }
}

/**
 * The state of an interrupted run when its journal ends, and the number of pieces; null when there is none. A piece that
 * can't be read costs its few seconds, not the run.
 */
export async function readJournal({kbn, state: start}: ProcessRecord) {
  const journal = journalOf(kbn, start);
  const numbers = (await journalKeys(journal)).map(key => Number(key.slice(journal.length)) || 0);
  const pieces = numbers.reduce((highest, number) => Math.max(highest, number), 0) + 1;
  const [found, ...more] = await Promise.all(
    Array.from({length: pieces}, (_, number) => readPiece(journal + number)),
  );
  const first = found ?? (await readPiece(journal + COPY));
  if (!first) return null;
  const fields: Record<string, unknown> = {};
  const speedList: Lap[] = [];
  const polylines: Line = [];
  const newPolylines: Line = [];
  const lists: Record<GrowingList, unknown[]> = ofLists(() => []);
  let keptAt = 0;
  for (const piece of [first, ...more]) {
    if (!piece) continue;
    keptAt = piece.at;
    Object.assign(fields, piece.fields);
    for (const [place, lap] of piece.laps) speedList[place] = lap;
    speedList.length = piece.lapCount;
    addTo(polylines, piece.polylines);
    addTo(newPolylines, piece.newPolylines);
    for (const name of LISTS) lists[name].push(...(piece[name] ?? []));
  }
  const laps = speedList.filter(Boolean);
  const state = {...fields, speedList: laps, polylines, newPolylines, ...lists};
  return {state, keptAt, pieces};
}
