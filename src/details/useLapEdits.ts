import {useCallback, useRef, useState} from 'react';
import type {EditedLaps} from './lapEdits';

/**
 * The working laps of a detail screen. A change is a function of the newest ones: a field that is left by pressing a button
 * has changed them before the button does, though the screen wasn't drawn in between.
 */
export function useLapEdits(open: () => EditedLaps) {
  const [edited, setEdited] = useState(open);
  const newest = useRef(edited);
  const change = useCallback((edit: (edited: EditedLaps) => EditedLaps): EditedLaps => {
    newest.current = edit(newest.current);
    setEdited(newest.current);
    return newest.current;
  }, []);
  return [edited, change] as const;
}
