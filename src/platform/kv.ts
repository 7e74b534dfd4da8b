import {openDatabaseAsync, type SQLiteDatabase} from 'expo-sqlite';
import {documentFolder} from './files';
import {isIOS} from './system';

/** An iPhone can show the app's documents to its user, who then could delete all runs with one touch. */
const FOLDER = isIOS ? documentFolder.replace(/Documents$/, 'Library/SQLite') : undefined;

let opened: Promise<SQLiteDatabase> | undefined;

async function open(): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync('documents.db', {}, FOLDER);
  await database.execAsync(
    'CREATE TABLE IF NOT EXISTS documents (key TEXT PRIMARY KEY NOT NULL, text TEXT NOT NULL)',
  );
  return database;
}

/** One connection for all: a second one would find the database locked now and then. */
function database(): Promise<SQLiteDatabase> {
  opened ??= open().catch(error => {
    opened = undefined;
    throw error;
  });
  return opened;
}

export async function get(key: string): Promise<string | null> {
  const query = 'SELECT text FROM documents WHERE key = ?';
  const row = await (await database()).getFirstAsync<{text: string}>(query, key);
  return row?.text || null;
}

/**
 * Stores all texts, or none when one fails or the app is killed: a statement is all or nothing, and this is one. The
 * empty text removes a document.
 */
export async function set(documents: [key: string, text: string][]): Promise<void> {
  const rows = documents.map(() => '(?, ?)').join();
  const statement = `INSERT INTO documents VALUES ${rows} ON CONFLICT (key) DO UPDATE SET text = excluded.text`;
  await (await database()).runAsync(statement, documents.flat());
  const removed = documents.filter(([, text]) => !text).map(([key]) => key);
  if (removed.length > 0) await remove(removed).catch(() => {});
}

export async function remove(keys: string[]): Promise<void> {
  const statement = 'DELETE FROM documents WHERE key IN (SELECT value FROM json_each(?))';
  await (await database()).runAsync(statement, JSON.stringify(keys));
}

export async function keys(): Promise<string[]> {
  const rows = await (await database()).getAllAsync<{key: string}>('SELECT key FROM documents');
  return rows.map(({key}) => key);
}
