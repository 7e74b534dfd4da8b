import {expect, test} from 'vitest';
import {readText} from '@/platform/files';
import {GetDistance} from '../GeoUtil';
import {parseGPX2Json} from './GpxReader';
import {getTime, makeGPX} from './GpxWriter';
import {type GpxJson, getGpxJsonByDetail, getGpxJsonByRoute} from './gpxJson';
import {START} from './sampleFiles';

async function write(gpx: GpxJson) {
  const path = '/cache/written.gpx';
  await makeGPX(path, gpx);
  return {text: await readText(path), gpx: await parseGPX2Json(path)};
}

test('a run comes back as it was written', async () => {
  const name = 'R&D <5k> "fast"\u0001';
  const run = {
    name,
    startTimeMilliSecond: START,
    polylines: [
      [{latitude: 31.2, longitude: 121.4, time: START, ele: null, hr: 0}],
      [{latitude: 48.85, longitude: 2.35}],
    ],
  };
  const {text, gpx} = await write(getGpxJsonByDetail(run, 'A > B'));
  expect(gpx.header).toMatchObject({version: '1.1', name: 'R&D <5k> "fast"', author: 'A > B'});
  expect(Date.parse(gpx.header.time ?? '')).toBe(START);
  const [[shanghai], [paris]] = gpx.track ?? [];
  expect(shanghai).toMatchObject({time: START, ele: null, hr: 0});
  expect(GetDistance(shanghai, run.polylines[0][0], true)).toBeLessThan(0.01);
  expect(text).not.toContain('lon="121.4"');
  expect(text).toContain('<trkpt lat="48.85" lon="2.35">');
  expect(text.match(/<extensions>/g)).toHaveLength(1);
  expect(paris.hr).toBeUndefined();
});

test('a route has its lines and named points, and no track', async () => {
  const line = [
    {latitude: 48.85, longitude: 2.35, name: 'A'},
    {latitude: 48.86, longitude: 2.35},
  ];
  const wayPoint = [{name: 'A', latitude: 48.85, longitude: 2.35}];
  const {text, gpx} = await write(getGpxJsonByRoute({trackName: 'Seine', polylines: [line, line], wayPoint}));
  expect(gpx.route).toMatchObject([line, line]);
  expect(gpx.wayPoint).toMatchObject(wayPoint);
  expect(text).not.toContain('<trk>');
  expect(text.match(/<name>A/g)).toHaveLength(3);
});

test.each([
  [START / 1000, '2021-05-01T12:00:00.000Z'],
  [String(START), '2021-05-01T12:00:00.000Z'],
  ['2021-05-01T08:00:00+08:00', '2021-05-01T08:00:00+08:00'],
  [null, ''],
])('the time %s is written as %s', (time, written) => expect(getTime(time)).toBe(written));
