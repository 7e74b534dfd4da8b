/*
 * Pace tables to print and to carry. Each is one page in the size that `sharePdf` prints; heights and widths are fixed, so
 * that nothing depends on the fonts of a phone.
 */

type Look = {size: number; isBlue?: boolean; isBold?: boolean; align?: 'left' | 'right' | 'center'};

const px = (value: number) => `${value}px`;

/** A cell; the text is the app's own. */
export const cell = (text: string, {size, isBlue, isBold = true, align = 'right'}: Look, columns = 1) =>
  `<td colspan="${columns}" style="font-size:${px(size)};text-align:${align};color:${isBlue ? 'blue' : 'black'};font-weight:${isBold ? 'bold' : 'normal'}">${text}</td>`;

export const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;

/** One strip of paper to cut out. */
export const block = (width: number, rows: readonly string[]) =>
  `<table style="width:${px(width)};border:1px solid black;border-spacing:0;line-height:1.25;white-space:nowrap">${rows.join('')}</table>`;

/** Blocks side by side. */
export const page = (...blocks: string[]) =>
  `<!doctype html><html><head><meta charset="utf-8"><style>body{margin:0;display:flex;align-items:flex-start;gap:6px;font-family:sans-serif}td{padding:1px 5px}</style></head><body>${blocks.join('')}</body></html>`;

const UNITS = ['s', 'm', 'h'];

/** "3:30:00" as a part of a file's name: 3h30m00s. */
export const fileTime = (time: string) =>
  time
    .split(':')
    .reverse()
    .map((part, at) => part + UNITS[at])
    .reverse()
    .join('');
