const isNarrow = (char: string) => ":.,' ".includes(char);
const isWide = (char: string) => char > '\u245f' || 'mMW@%'.includes(char);

/** About how wide a text will be at a size of letters: phones can't tell before they have drawn it. */
export function textWidth(text: string, size: number): number {
  let ems = 0;
  for (const char of text) ems += isWide(char) ? 1 : isNarrow(char) ? 0.3 : 0.6;
  return ems * size;
}

/** What a text needs to be drawn whole: the digits of some phones are a tenth wider. */
export const roomFor = (text: string, size: number) => 1.1 * textWidth(text, size);
