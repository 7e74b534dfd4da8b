import {GlobalState} from '../../shell/GlobalState';
import {
  removeItem,
  type SaveCode,
  SetAllRunResult,
  SetMyShoeList_ALL,
  SetRunDetail,
} from '../../shell/LocalStore';
import type {RunSummary, Shoe} from '../../types/run';

/** One of the writes of a change, and the one that takes it back. */
export type Write = {write: () => Promise<SaveCode>; undo: () => Promise<SaveCode>};

const nothing: Write = {write: async () => 0, undo: async () => 0};

/** Does all writes, or none when one of them fails: then its code is the answer. */
export async function writeAll(writes: Write[]): Promise<SaveCode> {
  for (const [index, {write}] of writes.entries()) {
    const code = await write();
    if (code === 0) continue;
    for (const done of writes.slice(0, index).reverse()) await done.undo();
    return code;
  }
  return 0;
}

/** Puts one text of a run in the place of another; the empty text is no run. */
export function writeRun(key: string, before: string, after: string): Write {
  if (before === after) return nothing;
  const put = (text: string) => {
    for (const changed of watchers) changed.add(key);
    return text ? SetRunDetail(key, text) : removeItem(key);
  };
  return {write: () => put(after), undo: () => put(before)};
}

export function writeList(before: RunSummary[], after: RunSummary[]): Write {
  if (before === after) return nothing;
  return {write: () => SetAllRunResult(after), undo: () => SetAllRunResult(before)};
}

export function writeShoes(before: Shoe[], after: Shoe[]): Write {
  if (before === after) return nothing;
  const put = async (shoes: Shoe[], otherwise: Shoe[]) => {
    GlobalState.storageMyShoeJson = shoes;
    const code = await SetMyShoeList_ALL();
    if (code !== 0) GlobalState.storageMyShoeJson = otherwise;
    return code;
  };
  return {write: () => put(after, before), undo: () => put(before, after)};
}

const watchers = new Set<Set<string>>();

/** Collects the keys of the runs that are written while `work` goes on. */
export async function watchRuns<Answer>(work: (changed: Set<string>) => Promise<Answer>): Promise<Answer> {
  const changed = new Set<string>();
  watchers.add(changed);
  try {
    return await work(changed);
  } finally {
    watchers.delete(changed);
  }
}
