import {randomBytes} from 'node:crypto';
import {zipSync} from 'fflate';
import {expect, test, vi} from 'vitest';
import {cacheFolder, listFolder, readBytes, readText, writeBytes, writePieces} from '@/platform/files';
import {extractZip} from './zip';

vi.mock('@/platform/files', async original => {
  const files = await original<typeof import('@/platform/files')>();
  return {...files, writePieces: vi.fn(files.writePieces)};
});

const archive = `${cacheFolder}/a.zip`;
const folder = `${cacheFolder}/a`;

test('files of many pieces come out as they went in, packed or not, and the others are named', async () => {
  const bytes = new Uint8Array(randomBytes(300_000));
  await writeBytes(
    archive,
    zipSync({packed: [bytes, {level: 6}], 'in/stored': [bytes, {level: 0}], 'in/photo': new Uint8Array(9)}),
  );
  expect(await extractZip(archive, folder, path => path !== 'in/photo')).toEqual(['in/photo']);
  for (const name of ['packed', 'in/stored'])
    expect(Buffer.compare(await readBytes(`${folder}/${name}`), bytes)).toBe(0);
  expect(await listFolder(`${folder}/in`)).toHaveLength(1);
});

test('a file that finds no room is no broken one', async () => {
  const onBroken = vi.fn();
  await writeBytes(archive, zipSync({a: new Uint8Array(9)}));
  vi.mocked(writePieces).mockRejectedValueOnce(new Error('full'));
  await expect(extractZip(archive, folder, () => true, undefined, onBroken)).rejects.toThrow('full');
  expect(onBroken).not.toHaveBeenCalled();
});

/** Two short files, listed as archives of more than 4 GB list theirs. */
const LARGE = Buffer.from(
  [
    'UEsDBC0AAAAIAEQnl12rgk0B//////////8KABQAcnVucy9hLmdweAEAEAAUAAAAAAAAAAkAAAAAAAAAS1QoKs1LRCUAUEsDBC0A',
    'AAAIAEQnl13g4ETy//////////8KABQAcnVucy9iLmdweAEAEAALAAAAAAAAAA0AAAAAAAAAS8zLL8lILVIoKs0DAFBLAQItAy0A',
    'AAAIAEQnl12rgk0B//////////8KABQAAAAAAAAAAACAAQAAAABydW5zL2EuZ3B4AQAQABQAAAAAAAAACQAAAAAAAABQSwECLQMt',
    'AAAACABEJ5dd4OBE8v//////////CgAcAAAAAAAAAAAAgAH/////cnVucy9iLmdweAEAGAALAAAAAAAAAA0AAAAAAAAARQAAAAAA',
    'AABQSwYGLAAAAAAAAAAtAC0AAAAAAAAAAAACAAAAAAAAAAIAAAAAAAAAoAAAAAAAAACOAAAAAAAAAFBLBgcAAAAALgEAAAAAAAAB',
    'AAAAUEsFBgAAAAACAAIAoAAAAI4AAAAAAA==',
  ].join(''),
  'base64',
);

test('an archive of the large kind is read', async () => {
  await writeBytes(archive, new Uint8Array(LARGE));
  await extractZip(archive, folder, () => true);
  expect(await readText(`${folder}/runs/a.gpx`)).toBe('a run'.repeat(4));
  expect(await readText(`${folder}/runs/b.gpx`)).toBe('another run');
});
