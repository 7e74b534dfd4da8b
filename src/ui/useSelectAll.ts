import {useEffect, useState} from 'react';

/**
 * For a field whose text changes when it gets the focus, which ends its own way of selecting everything: the selection to
 * give it, and how to select a text.
 */
export function useSelectAll() {
  const [selection, setSelection] = useState<{start: number; end: number}>();
  // Given once: the finger may go somewhere else then.
  useEffect(() => setSelection(undefined), [selection]);
  return [selection, (text: string) => setSelection({start: 0, end: text.length})] as const;
}
