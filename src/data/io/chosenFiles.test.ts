import {expect, test, vi} from 'vitest';
import {exists, writeText} from '@/platform/files';
import {showMessage} from '@/platform/message';
import {BATCH_IMPORT_DIR} from '@/shell/Constants';
import {NOT_STORED, takeFiles} from './chosenFiles';

vi.mock('@/platform/message', () => ({showMessage: vi.fn()}));

test('a file that another app no longer gives away keeps none of the others out', async () => {
  const files = ['a.gpx', 'gone.gpx', 'b.gpx'].map(name => ({name, path: `/cache/received/${name}`}));
  for (const {path} of [files[0], files[2]]) await writeText(path, '<gpx/>');
  expect(await takeFiles(files)).toBe(2);
  expect(await exists(`${BATCH_IMPORT_DIR}b.gpx`)).toBe(true);
  expect(showMessage).toHaveBeenCalledExactlyOnceWith(NOT_STORED);
});
