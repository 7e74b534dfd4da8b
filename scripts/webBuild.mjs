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
