/** The row of any list that has been swiped open. */
export const openRow: {current: {close: () => void} | null} = {current: null};

export function closeSwipedRow() {
  openRow.current?.close();
  openRow.current = null;
}
