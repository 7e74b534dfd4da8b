import {expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {predictedTimes, saveTime2Storage} from './predictedTimes';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

test('a table of any version becomes the thirteen rows of this one, with its times', async () => {
  const old = [
    {name: 'MAF', full: '3:30:00', half: '', tenK: '45:00'},
    {name: 'Gone', full: '1:00'},
    {name: 'MAF', full: '9:99:99'},
    {name: 'Weight', full: '3:13:48', description: '别的名字'},
  ];
  await kv.set([['STORAGE_TIME_LIST_KEY_1', JSON.stringify({timeList: old})]]);
  await saveTime2Storage('Nobody', '1', '2', '3', '4');
  expect(showMessage).toHaveBeenCalledExactlyOnceWith('saveTime2Storage error:Nobody');
  await Promise.all([
    saveTime2Storage('Graph', '3:20:00', '1:35:00', '43:00', '21:00'),
    saveTime2Storage('Weight', '', '', '', '19:47'),
  ]);

  const {timeList} = JSON.parse((await kv.get('STORAGE_TIME_LIST_KEY_1')) ?? '');
  expect(timeList).toEqual(predictedTimes.rows());
  expect(timeList).toHaveLength(13);
  expect(timeList[0]).toEqual({
    name: 'Weight',
    full: '',
    half: '',
    tenK: '',
    fiveK: '19:47',
    description: '体重和温度',
  });
  expect(timeList[8]).toMatchObject({name: 'Graph', full: '3:20:00', fiveK: '21:00'});
  expect(timeList[11]).toMatchObject({name: 'MAF', full: '3:30:00', tenK: '45:00', fiveK: ''});
});
