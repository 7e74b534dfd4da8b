import type {LocationPermissionResponse} from 'expo-location';
import type {PermissionStatus} from 'react-native';
import {expect, test, vi} from 'vitest';
import {androidLocationAnswer, iosLocationAnswer, type PermissionAnswer} from './permissionAnswers';
import {makeQueue} from './queue';

test.each<[PermissionStatus, PermissionStatus, PermissionAnswer]>([
  ['granted', 'granted', 'granted'],
  ['denied', 'granted', 'approximate'],
  ['never_ask_again', 'granted', 'approximate'],
  ['denied', 'denied', 'refused'],
  ['never_ask_again', 'never_ask_again', 'blocked'],
])('Android: precise location %s, approximate %s: %s', (precise, approximate, answer) => {
  expect(androidLocationAnswer(precise, approximate)).toBe(answer);
});

test.each<[boolean, 'full' | 'reduced', boolean, PermissionAnswer]>([
  [true, 'full', true, 'granted'],
  [true, 'reduced', true, 'approximate'],
  [false, 'full', true, 'refused'],
  [false, 'full', false, 'blocked'],
])('iOS: granted %s with %s accuracy, can ask again %s: %s', (granted, accuracy, canAskAgain, answer) => {
  const response = {granted, canAskAgain, ios: {accuracy, scope: 'whenInUse'}} as LocationPermissionResponse;
  expect(iosLocationAnswer(response)).toBe(answer);
});

test('a question waits for the answer to the one before, and a failed one holds up none', async () => {
  const ask = makeQueue();
  const open: string[] = [];
  const answers: ((answer: string) => void)[] = [];
  const question = (name: string) =>
    ask(() => {
      open.push(name);
      return new Promise<string>((resolve, reject) =>
        answers.push(answer => (answer === 'lost' ? reject(new Error(answer)) : resolve(answer))),
      );
    });

  const notifications = question('notifications').catch(() => 'refused');
  const location = question('location');
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  expect(open).toEqual(['notifications']);
  answers[0]('lost');
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]('granted');
  expect(await Promise.all([notifications, location])).toEqual(['refused', 'granted']);
});
