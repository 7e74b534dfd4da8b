/*
 * Lets the user choose the shoe of a run and stores the choice at once, with no copy of it kept
 * here.
 */
import {showMessage} from '@/platform/message';
import {selectShoe} from '@/results/runChanges';
import {SelectShoe} from '@/shoes/SelectShoe';
import type {Shoe} from '@/types/run';
import type {Detail} from './useDetail';

/** The shoes of a run. What is shown is what is stored. */
export function RunShoe({detail}: {detail: Detail}) {
  const {run, runKey, canChange, isPhotoing, busyWith} = detail;
  if (!canChange) return null;

  async function select(id: Shoe['id'], name: string) {
    // Compared as text, so 7 and '7' are the same shoe, and choosing it again stores nothing.
    if (String(id) === String(run.shoeId ?? '')) return;
    const answer = await busyWith(() => selectShoe(runKey, id, name));
    // The answer may be missing, which passes without a message.
    if (answer?.code === 1) showMessage('\r\n这次跑步没有距离或时间，不能计入跑鞋。\r\n');
  }

  return <SelectShoe shoeId={run.shoeId} callbackSelectShoe={select} isPhotoing={isPhotoing} />;
}
