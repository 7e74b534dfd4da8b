/*
 * Pins what the pace functions make of labels, marathon targets and single paces. They work on the
 * preset tables, so a changed preset can fail a test here just as a changed formula can.
 */
import {expect, test} from 'vitest';
import {paceData} from '@/shell/presets/colorGroups';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import {DEFAULT_PACE_ZONE} from '@/shell/presets/zones';
import {getColorByPace, getEasyByLine, getPaceData, getZizPace} from './groupPaces';

test('a label means the pace of the group, a pace means itself', () => {
  const target = DEFAULT_paceDataMarathon.find(group => group.name === '300')!;
  const red = paceData[6];
  const of = (mode: string, group: typeof red, labels: string[]) =>
    labels.map(label => getZizPace(mode, group, label));
  expect(of('MARATHON', target, ['恢复', '有氧', '高氧', '全马', '半马', '节奏', '10k', '5k', '3k'])).toEqual(
    [...['5:33', '5:09', '4:26', '4:15', '4:05', '4:00', '3:54', '3:45', '3:32']],
  );
  // The group has no pace of its own for 1 km, so that label takes the mile's 3:17. Long names
  // nothing in this mode and comes back unchanged.
  expect(of('MARATHON', target, ['Mile', '1k', '4:30', 'Long'])).toEqual(['3:17', '3:17', '4:30', 'Long']);
  expect(of('ZIZ', red, ['Long', '全马', 'Tempo', '恢复'])).toEqual(['6:32', '6:30', '6:25', '恢复']);
  expect(getZizPace('MARATHON', undefined, '节奏')).toBe('节奏');
  expect(getZizPace('MARATHON', {pace: {}}, '节奏')).toBeUndefined();
});

test('race times and paces follow from a marathon target', () => {
  const {color, fontColor, name, colorNameE, ...derived} = getPaceData('300');
  expect(derived).toEqual({
    mile: '5:17',
    fiveK: '18:46',
    tenK: '39:08',
    half: '1:26:20',
    marathon: '3:00:00',
    pace: {
      mile: '3:17',
      fiveK: '3:45',
      tenK: '3:55',
      threshold: '4:02',
      half: '4:06',
      marathon: '4:16',
      recovery: '5:10',
    },
  });
});

// 255 is 175 minutes, two thirds of the way from 165 to 180, so 285 s + 16.67 s is cut to 301 s,
// or 5:01. Outside the table the line of the two nearest rows goes on: 230 gets 285 - 25 = 260 s.
test.each([
  ['in the table', '345', '6:25'],
  ['between two rows', '255', '5:01'],
  ['faster than all', '230', '4:20'],
  ['slower than all', '610', '10:03'],
])('easy pace of a target %s', (_, target, pace) => expect(getEasyByLine(target)).toBe(pace));

// Paces are compared as texts, so one of five characters like 10:05 skips the comparison and takes
// the last colour.
test.each([
  ['3:50', '#FFD700', 'run-fast'],
  ['4:10', '#4A4A4A', 'run-fast'],
  ['5:21', '#A2CD5A', 'run'],
  ['6:30', '#CD4F39', 'run'],
  ['10:05', '#CD4F39', 'run'],
  ['-:--', '#CD4F39', 'run'],
])('a run at %s is drawn in %s', (pace, color, icon) =>
  expect(getColorByPace(DEFAULT_PACE_ZONE, pace)).toEqual({color, icon}),
);
