// The real web build, as users get it but for the addresses of the cloud, in dist/web.
import {run} from './run.mjs';
import {testAddresses} from './testAddresses.mjs';

export const buildWeb = () =>
  run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web'], {
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    ...testAddresses,
  });

/** For a tool that can't go on without one. KEEP_BUILD=1 takes the last build again. */
export async function makeBuild() {
  if (process.env.KEEP_BUILD) return;
  const {code, output} = await buildWeb();
  if (!code) return;
  console.log(output);
  process.exit(1);
}
