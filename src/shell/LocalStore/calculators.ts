import type {PredictedTimes} from '@/types/tools';
import {copyJson} from '../CommonUtil/values';
import {GlobalState} from '../GlobalState';
import type {ToolData} from '../presets/toolData';
import {readJson, type SaveCode, saveJson} from './store';

const TOOL_DATA = 'STORAGE_KEY_TOOL_LIST_DATA_1';
const TIME_LIST = 'STORAGE_TIME_LIST_KEY_1';

export const GetToolDataJson = () =>
  readJson<ToolData>(TOOL_DATA, () => copyJson(GlobalState.defaultToolData));

/** The inputs live in memory only when the user doesn't want them kept. */
export async function SetToolDataJson(
  toolData: ToolData,
  isKept = GlobalState.config.saveToolData,
): Promise<SaveCode> {
  return isKept ? saveJson(TOOL_DATA, toolData) : 0;
}

/** Hands out the living table while none is stored. */
export async function GetTimeListJson() {
  const stored = await readJson<{timeList: PredictedTimes[]}>(TIME_LIST, () => ({timeList: []}));
  return stored.timeList?.length ? stored : {timeList: GlobalState.timeList};
}
export const SetTimeList = (timeList: PredictedTimes[]) => saveJson(TIME_LIST, {timeList});
