import {toRun} from '@/records/formats/runFile';
import {decompressHeart2} from '@/shell/CommonUtil';
import type {StoredRunDetail} from '@/types/run';

/** The run in an item of the cloud; null when it holds something else, or nothing that can be read. */
export function fromCloud(item: object): StoredRunDetail | null {
  const heartRate: unknown = Reflect.get(item, 'heartRateData');
  return toRun(typeof heartRate === 'string' ? {...item, heartRateData: decompressHeart2(heartRate)} : item);
}
