export type RowPlaces = ReturnType<typeof rowPlaces>;

/** Where the rows of a list stand: each is as high as it was when it was drawn last, or else as high as most are. */
export function rowPlaces(keys: readonly string[], heights: Map<string, number>, usual: number) {
  let known: number[] | undefined;
  /** The tops of all rows, and the end. */
  function tops(): number[] {
    if (known) return known;
    known = [0];
    for (const [place, key] of keys.entries()) known.push(known[place] + (heights.get(key) ?? usual));
    return known;
  }
  return {
    measure(key: string, height: number) {
      heights.set(key, height);
      known = undefined;
    },
    of: (index: number) => ({index, offset: tops()[index], length: tops()[index + 1] - tops()[index]}),
    keyAt: (offset: number) => keys[tops().findIndex(top => top > offset) - 1] ?? '',
    topOf: (key: string): number | undefined => tops()[keys.indexOf(key)],
  };
}

/** How much lower the row at an offset stands now that rows above it have come or gone; 0 when it has gone itself. */
export function movedBy(before: RowPlaces, now: RowPlaces, offset: number): number {
  const key = before.keyAt(offset);
  const then = before.topOf(key) ?? 0;
  return (now.topOf(key) ?? then) - then;
}
