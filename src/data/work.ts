import {showMessage} from '@/platform/message';
import {tellAfterRun} from '@/shell/afterRun';
import {makeJob, type Step} from '@/shell/job';

/*
 * Imports, exports and the upkeep of the store take minutes and go on while their dialog is hidden and other screens are
 * open. There is one at a time, since they read and change the same runs.
 */

const job = makeJob();
export const useWork = job.useProgress;
/** Whether the user still has a screen open that shows the work. */
export const isWatched = job.isShown;

/** What `work` answers is told at its end: over a run only to a user who still has its screen open. */
export async function runWork(message: string, work: (step: Step) => Promise<string | undefined>) {
  let answer: string | undefined;
  let title: string | undefined;
  let hasBegun = false;
  await job.run(async step => {
    hasBegun = true;
    step(0, 0, message);
    try {
      answer = await work(step);
    } catch (error) {
      console.error(error);
      answer = `\r\n${error instanceof Error ? error.message : error}\n`;
      title = 'Error';
    }
  });
  if (!hasBegun) answer = '\r\n还有任务没有完成，请稍后再试\r\n';
  const tell = isWatched() ? showMessage : tellAfterRun;
  if (answer) tell(answer, undefined, title);
}
