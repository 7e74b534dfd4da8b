import {showMessage} from '@/platform/message';
import {DamagedDocumentError, StoreReadError} from '@/shell/LocalStore';

let last: Promise<unknown> = Promise.resolve();

/** One change after the other; `whenUnread` is the answer when what it needs to know can't be read. */
export function inTurn<Answer>(whenUnread: Answer, change: () => Promise<Answer>): Promise<Answer> {
  const answer = last.then(change).catch(error => {
    // The store itself has told of a failed read.
    if (error instanceof StoreReadError) return whenUnread;
    if (!(error instanceof DamagedDocumentError)) throw error;
    showMessage(`${error.message}\n数据已损坏，不能读取`);
    return whenUnread;
  });
  last = answer.catch(() => {});
  return answer;
}
