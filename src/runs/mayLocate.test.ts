/*
 * Checks how an approximate permission is judged with GPS, without it and when silent, counting
 * the messages shown. Permissions and messages are mocked, so no real question is asked.
 */
import {expect, test, vi} from 'vitest';
import type {MessageButton} from '@/platform/message';
import type {PermissionAnswer} from '@/platform/permissions';
import {mayLocate} from './mayLocate';

/**
 * Vitest lifts the mock factories above the imports, so what they use must be hoisted too.
 */
const {askPermission, showMessage} = vi.hoisted(() => ({
  askPermission: vi.fn<() => Promise<PermissionAnswer>>(),
  showMessage: vi.fn<(text: string, buttons?: MessageButton[]) => void>(),
}));
vi.mock('@/platform/permissions', () => ({askPermission, askForPreciseLocation: async () => 'granted'}));
vi.mock('@/platform/message', () => ({showMessage}));

test.each([
  ['a run by GPS asks for the precise place', true, false, {isAllowed: true, told: 1}],
  ['a run without GPS is content', false, false, {isAllowed: true, told: 0}],
  ['who only looks isn’t asked', true, true, {isAllowed: false, told: 0}],
])('with an approximate place, %s', async (_, gpsMode, isSilent, expected) => {
  askPermission.mockResolvedValue('approximate');
  // Presses the last button, which agrees to the precise place; without a press the promise would
  // stay open. The reset makes the count start anew for each row.
  showMessage.mockReset().mockImplementation((_, buttons) => buttons?.at(-1)?.onPress?.());
  const isAllowed = await mayLocate(gpsMode, isSilent);
  expect({isAllowed, told: showMessage.mock.calls.length}).toEqual(expected);
});
