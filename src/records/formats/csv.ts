/** What makes a spreadsheet take a text for a formula; in Chinese ones the wide signs do, too. */
const FORMULA = /^[=+\-@＝＋－＠\t\r]/;

/** A text as it reads back: in quotes where it would end the cell, after an apostrophe where it would be computed. */
function csvCell(value: string | number): string {
  if (typeof value === 'number') return String(value);
  const text = FORMULA.test(value) ? `'${value}` : value;
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** Writes the lines of a CSV file. */
export const csvText = (lines: readonly (readonly (string | number)[])[]) =>
  lines.map(cells => `${cells.map(csvCell).join(',')}\n`).join('');
