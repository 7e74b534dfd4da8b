import type {LocationObject} from 'expo-location';
import {expect, test, vi} from 'vitest';

type Task = (event: {data: {locations: LocationObject[]}}) => void;
const phone = vi.hoisted(() => ({task: (() => {}) as Task, options: {}}));

vi.mock('expo-location', () => ({
  Accuracy: {},
  ActivityType: {},
  startLocationUpdatesAsync: async (_: string, options: object) => {
    phone.options = options;
  },
}));
vi.mock('expo-task-manager', () => ({
  defineTask(_: string, task: Task) {
    phone.task = task;
  },
}));

// Unit tests load the browser's half unless the file is named.
const {watchPositions} = await vi.importActual<typeof import('./location')>('./location.ts');

const METRE = 1 / 111_195;

test.each([
  [1, [0, 0.4, 2.8, 5.7, 8.6, 11.5]],
  [5, [0, 5.7, 11.5]],
])(
  'a filter of %i m is the app’s own, so that iOS has no reason to put it to sleep',
  async (distanceFilter, expected) => {
    const told: number[] = [];
    watchPositions({
      distanceFilter,
      onError: () => {},
      onPosition: ({longitude}) => told.push(Math.round((longitude / METRE / 2) * 10) / 10),
    });
    await vi.waitFor(() => expect(phone.options).toHaveProperty('pausesUpdatesAutomatically', false));
    expect(phone.options).not.toHaveProperty('distanceInterval');
    // At this latitude a degree of longitude has half as many metres.
    for (const metres of [0, 0.4, 2.8, 5.7, 8.6, 11.5]) {
      const coords = {latitude: 60, longitude: metres * 2 * METRE, altitude: 0, accuracy: 5, speed: 3};
      phone.task({data: {locations: [{coords, timestamp: 1} as LocationObject]}});
    }
    expect(told).toEqual(expected);
  },
);
