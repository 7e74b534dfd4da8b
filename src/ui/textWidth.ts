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

/** The font of titles comes with the app. Its digits are equally wide, so no figure jumps. */
function emsInTitle(char: string): number {
  if (/\d/.test(char)) return 0.57;
  if (/[.: -]/.test(char)) return 0.33;
  return char < '\u2E80' ? 0.85 : 1;
}

/** The room that a text in the font of titles needs at a size of letters. */
export const roomForTitle = (text: string, size: number) =>
  [...text].reduce((sum, char) => sum + emsInTitle(char), 0) * size;

/** The wanted size, or the largest at which a text in that font fits into so many points. */
export const fittingSize = (text: string, wanted: number, width: number) =>
  Math.min(wanted, Math.floor(width / roomForTitle(text, 1)));
