import {type RunChanges, type SaveCode, saveRuns} from '@/shell/LocalStore';
import {knownShoes} from './shoes';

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

/** Stores a change, all of it or nothing. */
export async function write(changes: RunChanges): Promise<SaveCode> {
  for (const [key] of changes.runs ?? []) for (const changed of watchers) changed.add(key);
  const code = await saveRuns(changes);
  if (code === 0 && changes.shoes) knownShoes.show(changes.shoes);
  return code;
}
