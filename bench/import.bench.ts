/*
 * Times the import of 200 files into a store of 5,000 runs against just reading those files. An
 * import changes the store, so `fill` sets up folder and store anew before each go of either side,
 * outside the measured time. Both sides use the same paths, which leaves storing as the main
 * difference.
 */
import {test} from 'vitest';
import {remove, writeText} from '@/platform/files';
import * as kv from '@/platform/kv';
import {readBatchFile} from '@/records/formats';
import {gpx, gpxSegment, START} from '@/records/formats/sampleFiles';
import {readTrackFile} from '@/records/formats/trackFile';
import {BATCH_IMPORT_DIR} from '@/shell/Constants';
import {SetAllRunResult} from '@/shell/LocalStore';
import type {RunSummary} from '@/types/run';
import {compare} from './compare';

const DAY = 86_400_000;
const FILES = 200;
const dayOf = (time: number) => new Date(time).toISOString().slice(0, 10);

const rows = Array.from({length: 5000}, (_, index): RunSummary => {
  // Goes back from the day before `START`, newest first. The files go forward from `START`, so no
  // stored run shares a day with them.
  const startTimeMilliSecond = START - (index + 1) * DAY;
  return {
    kbn: 'time',
    key: String(startTimeMilliSecond),
    date: dayOf(startTimeMilliSecond),
    startTimeMilliSecond,
    name: `上海市黄浦区中山东一路 ${index}`,
    totalDistance: '10.0',
    totalSecond: 3000,
  };
});

test('a batch of files', async () => {
  const run = gpx(`<trk>${gpxSegment(0, 1800)}</trk>`);
  const paths = Array.from({length: FILES}, (_, index) => `${BATCH_IMPORT_DIR}${index}.gpx`);
  const fill = async () => {
    await remove(BATCH_IMPORT_DIR);
    await kv.remove(await kv.keys());
    await SetAllRunResult(rows);
    for (const [index, path] of paths.entries()) {
      // File 0 gets the day of `START` and file 199 the one 199 days later; without this all would
      // hold the same run.
      await writeText(path, run.replaceAll('2021-05-01', dayOf(START + index * DAY)));
    }
  };
  await fill();
  const read = async () => {
    for (const path of paths) await readTrackFile(path, 'gpx');
  };
  const importAll = async () => {
    const {success} = await readBatchFile();
    // An import that skips files would be quicker and spoil the ratio, so anything but all 200 is
    // an error.
    if (success !== FILES) throw new Error(`only ${success} were stored`);
  };
  await compare('200 files into a store of 5,000 runs against reading them', 1.3, read, importAll, 5, fill);
});
