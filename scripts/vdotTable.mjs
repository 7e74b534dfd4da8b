// Makes the VDOT table from its tab-separated source: node scripts/vdotTable.mjs path/to/vdot.tsv
import {readFileSync, writeFileSync} from 'node:fs';

const [columns, ...rows] = readFileSync(process.argv[2], 'utf8')
  .trimEnd()
  .split('\n')
  .map(line => line.split('\t'));
if (rows.some(row => row.length !== columns.length)) throw new Error('A row has too few or too many cells.');

const list = items => `[\n${items.map(item => `  ${item},`).join('\n')}\n]`;
writeFileSync(
  new URL('../src/plans/vdot/table.ts', import.meta.url),
  `// Made by scripts/vdotTable.mjs.

export const COLUMNS = ${list(columns.map(name => `'${name}'`))} as const;

/** One row for each VDOT. Its cells are times: 5'24 or 2:21'04, '93 for seconds alone, - for none. */
export const ROWS = ${list(rows.map(row => JSON.stringify(row.join(' '))))};
`,
);
