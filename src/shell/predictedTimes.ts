import {showMessage} from '@/platform/message';
import type {PredictedTimes} from '@/types/tools';
import {GlobalState} from './GlobalState';
import {GetTimeListJson, SetTimeList} from './LocalStore';
import {storedList} from './storedList';

/** The rows of this version with the times that are stored for them. */
async function readRows(): Promise<PredictedTimes[]> {
  const {timeList} = await GetTimeListJson();
  return GlobalState.defaultTimeList.map(row => {
    const {full = '', half = '', tenK = '', fiveK = ''} = timeList.find(({name}) => name === row.name) ?? {};
    return {...row, full, half, tenK, fiveK};
  });
}

/** What each method has last predicted. */
export const predictedTimes = storedList({field: 'timeList', read: readRows, store: SetTimeList});

export const clearPredictedTimes = () =>
  predictedTimes.change(rows => rows.map(row => ({...row, full: '', half: '', tenK: '', fiveK: ''})));

export async function saveTime2Storage(
  name: string,
  full: string,
  half: string,
  tenK: string,
  fiveK: string,
) {
  if (!GlobalState.defaultTimeList.some(row => row.name === name)) {
    showMessage(`saveTime2Storage error:${name}`);
    return;
  }
  await predictedTimes.change(rows =>
    rows.map(row => (row.name === name ? {...row, full, half, tenK, fiveK} : row)),
  );
}
