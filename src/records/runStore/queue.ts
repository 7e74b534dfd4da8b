import {DamagedDocumentError, StoreReadError} from '../../shell/LocalStore';

let last: Promise<unknown> = Promise.resolve();

/** One change after the other; `whenUnread` is the answer when what it needs to know can't be read. */
export function inTurn<Answer>(whenUnread: Answer, change: () => Promise<Answer>): Promise<Answer> {
  const answer = last.then(change).catch(error => {
    if (error instanceof StoreReadError || error instanceof DamagedDocumentError) return whenUnread;
    throw error;
  });
  last = answer.catch(() => {});
  return answer;
}
