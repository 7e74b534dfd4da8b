/*
 * Times reading a GPX file and storing its run against merely parsing the XML of the same file.
 * Both sides start from the same path, so the ratio shows what the app adds to the parser's work.
 * A run that isn't found or stored throws, as a failed go would look fast.
 */
import {SaxesParser} from 'saxes';
import {test} from 'vitest';
import {readText} from '@/platform/files';
import {gpx, gpxSegment, put, START, withHeartRate} from '@/records/formats/sampleFiles';
import {readTrackFile} from '@/records/formats/trackFile';
import {addRun} from '@/records/runStore';
import {compare} from './compare';

test('reading a GPX file', async () => {
  const inParis = gpx(`<trk>${gpxSegment(0, 14_400, withHeartRate)}</trk>`);
  // Works on the leading digits in the text: a latitude of 48.1 would become 38.1, a longitude of
  // 2.3 would become 121.3.
  const inShanghai = inParis.replaceAll('lat="4', 'lat="3').replaceAll('lon="2', 'lon="121');
  const path = await put('marathon.gpx', inShanghai);
  const parse = async () => {
    new SaxesParser().write(await readText(path)).close();
  };
  let runs = 0;
  const store = async () => {
    const file = await readTrackFile(path, 'gpx');
    if (!file) throw new Error('no run in it');
    // Each time another day's run: one that is there already wouldn't be stored.
    const startTimeMilliSecond = START + 86_400_000 * runs++;
    const {code} = await addRun({...file.run, startTimeMilliSecond});
    if (code !== 0) throw new Error(`not stored: ${code}`);
  };
  await compare('a GPX file of four hours with heart rate, read and stored', 4, parse, store);
});
