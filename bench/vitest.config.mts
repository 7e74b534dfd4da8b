import {mergeConfig} from 'vitest/config';
import base from '../vitest.config.mts';

export default mergeConfig(base, {
  test: {include: ['bench/**/*.bench.ts'], fileParallelism: false, testTimeout: 300_000},
});
