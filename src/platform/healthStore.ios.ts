import {
  isHealthDataAvailable,
  queryQuantitySamples,
  requestAuthorization,
  subscribeToChanges,
} from '@kingstinct/react-native-healthkit';
import type {HealthStore, HeartRateSample} from './healthStore';

export type {HealthStore, HeartRateSample};

const HEART_RATE = 'HKQuantityTypeIdentifierHeartRate';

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

/** An iPad may have none. */
export const healthStore: HealthStore | null = isHealthDataAvailable()
  ? {
      allow: async () => {
        await requestAuthorization({toRead: [HEART_RATE]});
      },
      newest: async since => (await query(since, undefined, 1, false))[0],
      read: (from, to) => query(from, to, 0, true),
      watch: tell => {
        const subscription = subscribeToChanges(HEART_RATE, tell);
        return () => subscription.remove();
      },
    }
  : null;
