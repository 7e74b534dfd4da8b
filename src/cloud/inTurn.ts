import type {Answer} from './answer';

const last = new Map<string, Promise<unknown>>();

/** Changes of one item go out one after the other, so that none is lost to another that was on its way. */
export function inTurn<Value>(id: string, change: () => Promise<Answer<Value>>): Promise<Answer<Value>> {
  const turn = (last.get(id) ?? Promise.resolve()).then(change);
  last.set(id, turn);
  void turn.then(() => {
    if (last.get(id) === turn) last.delete(id);
  });
  return turn;
}
