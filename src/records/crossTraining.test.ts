import {expect, test} from 'vitest';
import {GetOtherSportsList} from '@/shell/LocalStore';
import type {CrossTrainingYear} from '@/types/run';
import {getOtherKind, setOtherKind} from './crossTraining';

test('a day is marked, changed and cleared in the list that was given, and stored', async () => {
  const list: CrossTrainingYear[] = [];
  const days = () =>
    list.map(
      ({year, list: marked}) => `${year} ${marked.map(({day, kind, time}) => `${day} ${kind} ${time}`)}`,
    );
  await setOtherKind(list, '2024-05-01', 'swim', '1°30’');
  await setOtherKind(list, '2024-05-02', 'bike', null);
  await setOtherKind(list, '2025-01-01', 'swim', null);
  expect(getOtherKind(list, '2024-05-02')).toEqual({day: '2024-05-02', kind: 'bike', time: null});
  await setOtherKind(list, '2024-05-01', 'bike', null);
  await setOtherKind(list, '2024-05-02', null, null);
  await setOtherKind(list, '2024-05-03', null, null);
  expect(days()).toEqual(['2024 2024-05-01 bike null', '2025 2025-01-01 swim null']);
  expect(await GetOtherSportsList()).toEqual(list);

  await setOtherKind(list, '2026-01-01', null, null);
  expect(getOtherKind(list, '2026-01-01')).toBeNull();
  expect(getOtherKind(list, '2024-05-02')).toBeNull();
});
