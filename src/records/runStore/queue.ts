import {acrossTabs} from '@/platform/acrossTabs';
import {showMessage} from '@/platform/message';
import {makeQueue} from '@/platform/queue';
import {DamagedDocumentError, StoreReadError} from '@/shell/LocalStore';

const wait = makeQueue();

/** One change after the other; `whenUnread` is the answer when what it needs to know can't be read. */
export function inTurn<Answer>(whenUnread: Answer, change: () => Promise<Answer>): Promise<Answer> {
  return wait(() => acrossTabs('runs', change)).catch(error => {
    // The store itself has told of a failed read.
    if (error instanceof StoreReadError) return whenUnread;
    if (!(error instanceof DamagedDocumentError)) throw error;
    showMessage(`${error.message}\n数据已损坏，不能读取`);
    return whenUnread;
  });
}
