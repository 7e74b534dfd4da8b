import {expect, test} from 'vitest';
import * as files from './files';

const folder = `${files.documentFolder}/import/`;

test('a written file is read back, listed, copied, moved and removed', async () => {
  await files.writeText(`${folder}五 公里.gpx`, '\ufeff<gpx>跑</gpx>');
  expect(await files.readText(`${folder}/五 公里.gpx`)).toBe('<gpx>跑</gpx>');

  await files.copyFile(`${folder}五 公里.gpx`, `${folder}old/a.gpx`);
  await files.moveFile(`${folder}五 公里.gpx`, `${folder}b.gpx`);
  await files.moveFile(`${folder}b.gpx`, `${folder}b.gpx`);
  expect(await files.listFolder(folder)).toEqual([
    {name: 'b.gpx', isFolder: false},
    {name: 'old', isFolder: true},
  ]);

  await files.remove(`${folder}old`);
  expect(await files.exists(`${folder}old/a.gpx`)).toBe(false);
  expect(await files.exists(`${folder}b.gpx`)).toBe(true);
  await expect(files.readBytes(`${folder}old/a.gpx`)).rejects.toThrow();
});

test('what the browser holds for a page becomes a file', async () => {
  const address = URL.createObjectURL(new Blob(['photo']));
  await files.moveFile(address, `${folder}photo.jpg`);
  expect(await files.readText(`${folder}photo.jpg`)).toBe('photo');
  await expect(files.readBytes(address)).rejects.toThrow();
});

test('folders: an empty one is there, one that only begins alike is another', async () => {
  await files.makeFolder(`${files.cacheFolder}/run`);
  await files.writeText(`${files.cacheFolder}/run.zip`, 'zip');
  await files.writeText(`${files.cacheFolder}/runs/1`, '1');
  expect(await files.exists(`${files.cacheFolder}/run/`)).toBe(true);
  expect(await files.listFolder(`${files.cacheFolder}/run`)).toEqual([]);
  await files.remove(`${files.cacheFolder}/run`);
  expect((await files.listFolder(files.cacheFolder)).map(entry => entry.name)).toEqual(['run.zip', 'runs']);
  expect(await files.listFolder(`${files.cacheFolder}/nowhere`)).toEqual([]);
});
