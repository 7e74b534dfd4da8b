import {useCallback, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import type {Outcome, Sheet} from './rows';

/**
 * The rows of an editor. A change is a function of the newest rows: a field that is left by pressing a button has
 * changed them before the button does, though the screen wasn't drawn in between.
 */
export function useSheet(open: () => Sheet) {
  const [sheet, setSheet] = useState(open);
  const newest = useRef(sheet);

  /** Answers the changed sheet, or nothing after telling why there is none. */
  const change = useCallback((edit: (sheet: Sheet) => Outcome): Sheet | undefined => {
    const outcome = edit(newest.current);
    if (typeof outcome === 'string') {
      showMessage(outcome);
      return undefined;
    }
    newest.current = outcome;
    setSheet(outcome);
    return outcome;
  }, []);

  return [sheet, change] as const;
}
