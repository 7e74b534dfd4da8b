// Makes the tables of marathon records from their tab-separated sources: node scripts/recordTables.mjs path/to/folder
import {readFileSync, writeFileSync} from 'node:fs';

function read(file, columns) {
  const [head, ...rows] = readFileSync(`${process.argv[2]}/${file}.tsv`, 'utf8')
    .trimEnd()
    .split('\n')
    .map(line => line.split('\t'));
  return rows.map(cells => Object.fromEntries(columns.map(name => [name, cells[head.indexOf(name)]])));
}

const list = rows => `[\n${rows.map(row => `  ${JSON.stringify(Object.values(row))},`).join('\n')}\n]`;
const write = (file, text) =>
  writeFileSync(
    new URL(`../src/calculators/${file}.ts`, import.meta.url),
    `// Made by scripts/recordTables.mjs.\n\n${text}`,
  );

const AGE = ['ageY', 'ageD', 'time', 'name', 'date', 'city'];
const ages = read('marathon_single_age_records', ['sex', ...AGE]);
const of = sex => list(ages.filter(row => row.sex === sex).map(({sex: _, ...record}) => record));
write(
  'ageRecords',
  `/** What isn't known of a record is empty. */
export type AgeRecord = readonly [years: string, days: string, time: string, name: string, date: string, city: string];

export const AGE_RECORDS: Record<'man' | 'woman', readonly AgeRecord[]> = {
man: ${of('man')},
woman: ${of('woman')},
};
`,
);

const RECORD = ['time', 'date', 'athlete', 'country', 'event'];
write(
  'worldRecords',
  `export type WorldRecord = readonly [time: string, date: string, athlete: string, country: string, event: string];

/** The newest first. */
export const WORLD_RECORDS: readonly WorldRecord[] = ${list(read('marathon_world_records', RECORD))};
`,
);
