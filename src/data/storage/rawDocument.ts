import {_get, _save, type SaveCode} from '@/shell/LocalStore';

/*
 * Documents of the store as texts, for administrators. What opens the watch account stays inside: it is neither shown nor
 * replaced.
 */

const LINK = 'STRIDON_KEY_ZIROREDEDO_1_';
const SECRETS = ['token', 'code'];

type Fields = Record<string, unknown>;

export async function readRaw(key: string): Promise<string> {
  const text = await _get(key).catch(() => '');
  if (key !== LINK || !text) return text;
  const link: Fields = JSON.parse(text);
  return JSON.stringify(Object.fromEntries(Object.entries(link).filter(([name]) => !SECRETS.includes(name))));
}

/** Rejects a text that is no JSON; it is stored as it was typed. */
export async function writeRaw(key: string, text: string): Promise<SaveCode> {
  const document: unknown = JSON.parse(text);
  if (key !== LINK || typeof document !== 'object') return _save(key, text);
  const stored: Fields = JSON.parse((await _get(key)) || '{}');
  const secrets = Object.fromEntries(SECRETS.map(name => [name, stored[name]]));
  return _save(key, JSON.stringify({...document, ...secrets}));
}
