import {
  isHealthDataAvailable,
  queryQuantitySamples,
  queryStatisticsCollectionForQuantity,
  requestAuthorization,
  subscribeToChanges,
} from '@kingstinct/react-native-healthkit';
import type {HealthStore, HeartRateSample} from './healthStore';

export type {HealthStore, HeartRateSample};

const HEART_RATE = 'HKQuantityTypeIdentifierHeartRate';
const DISTANCE = 'HKQuantityTypeIdentifierDistanceWalkingRunning';

/** A limit of 0 asks for all. */
async function query(from: number, to: number | undefined, limit: number, ascending: boolean) {
  const samples = await queryQuantitySamples(HEART_RATE, {
    unit: 'count/min',
    limit,
    ascending,
    filter: {date: {startDate: new Date(from), endDate: to === undefined ? undefined : new Date(to)}},
  });
  return samples.map(({quantity, startDate}) => ({bpm: Math.round(quantity), time: startDate.getTime()}));
}

/** The store adds up its sources without counting a phone and a watch twice. */
async function readMinutes(midnight: Date): Promise<number[]> {
  await requestAuthorization({toRead: [DISTANCE]});
  const endDate = new Date(midnight.getTime() + 86_400_000);
  const found = await queryStatisticsCollectionForQuantity(
    DISTANCE,
    ['cumulativeSum'],
    midnight,
    {minute: 1},
    {unit: 'm', filter: {date: {startDate: midnight, endDate}}},
  );
  const minutes = new Array<number>(1440).fill(0);
  for (const {startDate, sumQuantity} of found) {
    const minute = startDate ? Math.round((startDate.getTime() - midnight.getTime()) / 60_000) : -1;
    if (minute in minutes) minutes[minute] = Math.trunc(sumQuantity?.quantity ?? 0);
  }
  return minutes;
}

/** An iPad may have none. */
export const healthStore: HealthStore | null = isHealthDataAvailable()
  ? {
      allow: async () => {
        await requestAuthorization({toRead: [HEART_RATE]});
      },
      newest: async since => (await query(since, undefined, 1, false))[0],
      read: (from, to) => query(from, to, 0, true),
      readMinutes,
      watch: tell => {
        const subscription = subscribeToChanges(HEART_RATE, tell);
        return () => subscription.remove();
      },
    }
  : null;
