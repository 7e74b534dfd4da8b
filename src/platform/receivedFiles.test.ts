import {expect, test, vi} from 'vitest';
import * as files from './files';

vi.mock('expo-sharing', () => ({getSharedPayloads: () => [], clearSharedPayloads() {}}));

// Unit tests load the browser's half unless the file is named.
const {copyReceived} = await vi.importActual<typeof import('./receivedFiles')>('./receivedFiles.ts');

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
