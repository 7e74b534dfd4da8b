import {isEmpty} from '@/shell/CommonUtil';
import type {StoredRunDetail} from '@/types/run';
import {getFreeResult, getRaceResult, getTimeResult, getZizResult} from '../ResultBuilder';
import type {AnyRun} from '../storedForm/storedRun';
import {type AddRun, addRun, changeRun, type StoringChoices} from './changes';
import {hasOwnWords, takeWords} from './words';

/**
 * Adds a run that comes from a file or from another app. 0: added. 1: it was there already, and has got what it lacked of
 * name, note and shoe. -2: not stored.
 */
export async function saveDetail2LocalResult(run: AnyRun): Promise<0 | 1 | -2> {
  return (await importRun(run)).code;
}

/** The same, within a batch too; answers also where the run lies. */
export async function importRun(
  run: AnyRun,
  add: AddRun = addRun,
  choices?: StoringChoices,
): Promise<{code: 0 | 1 | -2; key: string}> {
  const {code, key} = await add(isEmpty(run.totalDistance) ? withTotals(run) : run, 'file', choices);
  if (code === 1 && hasOwnWords(run)) {
    await changeRun(key, stored => withNews(stored, run), {...choices, isCopy: true});
  }
  return {code: code < 0 ? -2 : code === 0 ? 0 : 1, key};
}

/** Of another recording of the same minutes a run takes the shoe alone. */
function withNews(run: Readonly<StoredRunDetail>, {polylines, ...file}: AnyRun): StoredRunDetail | null {
  const {shoeId, shoeName} = file;
  const isShod = run.shoeId || !(shoeId || shoeName);
  return takeWords(run, file) ?? (isShod ? null : {...run, shoeId, shoeName});
}

/** Some run files hold what the run screen recorded, before anybody added it up. */
function withTotals(run: AnyRun): AnyRun {
  if (run.kbn === 'ziz') return {...run, ...getZizResult(run)};
  const build = {free: getFreeResult, time: getTimeResult, race: getRaceResult};
  if (run.kbn !== 'free' && run.kbn !== 'time' && run.kbn !== 'race') return run;
  const built = build[run.kbn](run);
  return {...run, ...built, name: run.name || built.name};
}
