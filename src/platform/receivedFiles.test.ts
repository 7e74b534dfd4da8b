import {Linking} from 'react-native';
import {expect, test, vi} from 'vitest';
import * as files from './files';
import type {ReceivedFile} from './receivedFiles';

const system = vi.hoisted(() => ({isIOS: false}));
vi.mock('./system', () => system);
vi.mock('expo-sharing', () => ({getSharedPayloads: () => [], clearSharedPayloads() {}}));

// Unit tests load the browser's half unless the file is named.
const {copyReceived, onReceivedFiles} =
  await vi.importActual<typeof import('./receivedFiles')>('./receivedFiles.ts');

test('copies that an earlier life of the app has left make room for the first new one', async () => {
  const left = `${files.cacheFolder}/received/1_0/run.gpx`;
  await files.writeText(left, '<gpx/>');
  await files.writeText('content://mail/1', '<gpx/>');
  const {path} = await copyReceived('content://mail/1');
  await copyReceived('content://mail/1');
  expect(await Promise.all([left, path].map(files.exists))).toEqual([false, true]);
});

test('a file of another app is named by how it begins, and a stream is read where nothing of it was copied', async () => {
  await files.writeText('content://mail/12', 'PK\x03\x04…');
  const {path, name} = await copyReceived('content://mail/12');
  expect(name).toBe('12.zip');
  expect(await files.readText(path)).toBe('PK\x03\x04…');

  const copy = vi.spyOn(files, 'copyFile').mockImplementation((_, to) => files.writeText(to, ''));
  const stream = await copyReceived('content://mail/12');
  expect(copy).toHaveBeenCalledOnce();
  copy.mockRestore();
  expect(await files.readText(stream.path)).toBe('PK\x03\x04…');
  expect(stream.path).not.toBe(path);
});

test('half a copy, as a full disk makes them, goes at once', async () => {
  const copy = vi.spyOn(files, 'copyFile').mockImplementation(async (_, to) => {
    await files.writeText(to, 'PK');
    throw new Error('full');
  });
  const {path} = await copyReceived('content://mail/12');
  copy.mockRestore();
  expect(await files.exists(path)).toBe(false);
});

async function open(link: string) {
  vi.spyOn(Linking, 'getInitialURL').mockResolvedValue(link);
  vi.spyOn(Linking, 'addEventListener').mockReturnValue({remove() {}} as never);
  const [file] = await new Promise<ReceivedFile[]>(resolve => onReceivedFiles(resolve));
  return file;
}

test("a link to one of the app's own files hands on a copy, which may be deleted", async () => {
  const link = `file://${files.documentFolder}/runs.db`;
  await files.writeText(link, 'all runs');
  const {path} = await open(link);
  expect(await files.readText(path)).toBe('all runs');
  await files.remove(path);
  expect(await files.exists(link)).toBe(true);
});

test('a file opened on an iPhone comes in also where no second copy has room, and its first one is gone', async () => {
  system.isIOS = true;
  const copying = vi.spyOn(files, 'copyFile').mockRejectedValue(new Error('full'));
  const path = `${files.documentFolder}/Inbox/跑步 7:30.pace`;
  await files.writeText(path, 'eyJ');
  const copy = await open(`file://${path}`);
  expect([copy.name, await files.readText(copy.path)]).toEqual(['跑步 7:30.pace', 'eyJ']);
  expect(await files.exists(path)).toBe(false);
  copying.mockRestore();

  const inPlace = '/iCloud Drive/Inbox/run.gpx';
  await files.writeText(inPlace, '<gpx/>');
  await open(`file://${inPlace}`);
  expect(await files.exists(inPlace)).toBe(true);
});
