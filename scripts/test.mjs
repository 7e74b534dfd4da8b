// npm test: format and lint, types, unit tests, and journeys through the real web build, side by side.
import {existsSync, mkdirSync, readFileSync, rmSync} from 'node:fs';
import {installMissing} from './install.mjs';
import {run} from './run.mjs';

installMissing();
const {findChromium} = await import('./chromium.mjs');
const {buildWeb} = await import('./webBuild.mjs');

const REPORTS = 'test-results';
rmSync(REPORTS, {recursive: true, force: true});
mkdirSync(REPORTS, {recursive: true});

const readReport = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : null);

/** A check without tests of its own counts as one. */
async function check(name, command, args) {
  const {code, output} = await run(command, args);
  return {name, code, output, passed: code ? 0 : 1, failed: code ? 1 : 0};
}

async function unitTests() {
  const file = `${REPORTS}/unit.json`;
  const {code, output} = await run('npx', [
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile=${file}`,
  ]);
  const report = readReport(file);
  const failed = report?.numFailedTests ?? 0;
  return {
    name: 'unit tests',
    code,
    output,
    passed: report?.numPassedTests ?? 0,
    failed: code ? Math.max(1, failed) : failed,
  };
}

async function journeys() {
  const build = await buildWeb();
  if (build.code) return {name: 'web build', ...build, passed: 0, failed: 1};
  const file = `${REPORTS}/journeys.json`;
  const {code, output} = await run('npx', ['playwright', 'test', '--reporter=line,json'], {
    CHROMIUM_PATH: await findChromium(),
    PLAYWRIGHT_JSON_OUTPUT_NAME: file,
  });
  const stats = readReport(file)?.stats;
  const failed = stats?.unexpected ?? 0;
  return {
    name: 'journeys',
    code,
    output,
    passed: (stats?.expected ?? 0) + (stats?.flaky ?? 0),
    failed: code ? Math.max(1, failed) : failed,
  };
}

const results = await Promise.all(
  [
    check('format and lint', 'npx', ['biome', 'ci', '--colors=off', '--error-on-warnings', '.']),
    check('imports', 'node', ['scripts/layers.mjs']),
    check('types', 'npx', ['tsc', '-p', '.']),
    unitTests(),
    journeys(),
  ].map(async running => {
    const result = await running;
    if (result.code) console.log(result.output);
    console.log(`${result.code ? '✗' : '✓'} ${result.name}`);
    return result;
  }),
);

const sum = key => results.reduce((total, result) => total + result[key], 0);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(results.some(result => result.code) ? 1 : 0);
