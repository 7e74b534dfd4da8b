/** Widths in the font of the figures, in parts of its size. Its digits are equally wide, so no figure jumps. */
function widthOfCharacter(character: string): number {
  if (/\d/.test(character)) return 0.57;
  if (/[.: -]/.test(character)) return 0.33;
  return character < '\u2E80' ? 0.85 : 1;
}

export const widthOf = (text: string) =>
  [...text].reduce((sum, character) => sum + widthOfCharacter(character), 0);

/** The wanted size, or the largest at which the text fits into so many points. */
export const fittingSize = (text: string, wanted: number, width: number) =>
  Math.min(wanted, Math.floor(width / widthOf(text)));
