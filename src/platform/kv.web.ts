import * as db from 'idb-keyval';

let opened: ReturnType<typeof db.createStore> | undefined;
function store() {
  opened ??= db.createStore('stridon', 'documents');
  return opened;
}

export const get = async (key: string): Promise<string | null> =>
  (await db.get<string>(key, store())) ?? null;
export const set = (key: string, text: string): Promise<void> => db.set(key, text, store());
export const remove = (key: string): Promise<void> => db.del(key, store());
export const keys = (): Promise<string[]> => db.keys<string>(store());
