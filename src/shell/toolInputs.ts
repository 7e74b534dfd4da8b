import {copyJson} from './CommonUtil';
import {GlobalState} from './GlobalState';
import {DamagedDocumentError, GetToolDataJson, type SaveCode, SetToolDataJson} from './LocalStore';
import type {ToolData, ToolKey} from './presets/toolData';

/*
 * What was last typed into the calculators. They share one record, named by meaning, so that a time typed in one stands in
 * the others.
 */

/** Versions that knew choices by their place read these. */
const PLACES = [
  {choice: 'sex', place: 'sexRadioIndex', values: ['man', 'woman']},
  {choice: 'raceDistance', place: 'raceDisIndex', values: ['42195', '21097.5', '10000', '5000']},
] as const;

let reading: Promise<void> | undefined;

/** Reads the kept inputs, once. Whoever changes them waits for it. */
export function loadToolInputs(): Promise<void> {
  reading ??= GetToolDataJson().then(
    stored => {
      Object.assign(GlobalState.toolData, stored);
    },
    error => {
      // A damaged record was put aside, and the next change begins a new one. An unread one is asked for again.
      if (!(error instanceof DamagedDocumentError)) reading = undefined;
    },
  );
  return reading;
}

/** The empty text where nothing was ever typed. */
export const toolInput = (key: ToolKey): string => String(GlobalState.toolData[key] ?? '');

/**
 * Takes inputs over for the next calculator. When the user doesn't want them kept, nothing changes, unless they are to hold
 * `untilRestart`.
 */
export function keepToolInputs(inputs: ToolData, {untilRestart = false} = {}) {
  if (!untilRestart && !GlobalState.config.saveToolData) return;
  Object.assign(GlobalState.toolData, inputs);
  for (const {choice, place, values} of PLACES) {
    const at = (values as readonly unknown[]).indexOf(inputs[choice]);
    if (at >= 0) GlobalState.toolData[place] = at;
  }
  void SetToolDataJson(GlobalState.toolData);
}

/** Puts the inputs back to those of a new installation, whether they are being kept or not. */
export async function clearToolInputs(): Promise<SaveCode> {
  await loadToolInputs();
  const {toolData, defaultToolData} = GlobalState;
  for (const key of Object.keys(toolData)) Reflect.deleteProperty(toolData, key);
  Object.assign(toolData, copyJson(defaultToolData));
  return SetToolDataJson(toolData, true);
}
