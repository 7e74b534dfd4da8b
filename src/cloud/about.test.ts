import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import {changePhone, resetId} from './about';
import {standInCloud} from './testCloud';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const devices = [
  {objectId: 'old', nickName: '老王', isMorvel: true, isStridon: true, shoe: 'shoes'},
  {objectId: 'new'},
];
const rights = () => {
  const {deviceId_init, deviceId_upload, isMorvel, objectId_shoe} = GlobalState.config;
  return {deviceId_init, deviceId_upload, isMorvel, objectId_shoe};
};

beforeEach(() =>
  changeSettings({
    deviceId_init: 'new',
    deviceId_upload: 'new',
    isMorvel: false,
    isAdmin: false,
    objectId_shoe: '',
  }),
);
afterEach(() => {
  vi.restoreAllMocks();
  // The mock is made once for the whole module; without clearing, a text from an earlier test
  // could satisfy a later expectation.
  vi.mocked(showMessage).mockClear();
});

test.each([0, 1, 2, 3])(
  'a move to a new phone whose answer %i got lost is finished by the next try, rights and all',
  async lost => {
    let asked = 0;
    const {store} = standInCloud({device: devices}, answer => async request => {
      const response = await answer(request);
      // The request has been carried out by now and only its answer is lost, so the cloud may have
      // changed although the caller sees a failure.
      if (asked++ === lost) throw new TypeError('Failed to fetch');
      return response;
    });
    const isDone = await changePhone('old', '');
    // An undisturbed move asks three times, numbered 0 to 2: read the old record, write the new
    // one, strip the old one. With 3 nothing gets lost.
    expect(isDone).toBe(lost === 3);
    if (!isDone) {
      expect(rights()).toMatchObject({deviceId_upload: 'new', isMorvel: false});
      // After losing answer 2 the old record is already stripped; its memo ends in " --> new",
      // which makes this try take the rights from the record `new`.
      expect(await changePhone('old', '')).toBe(true);
    }
    expect(rights()).toEqual({
      deviceId_init: 'new',
      deviceId_upload: 'old',
      isMorvel: true,
      objectId_shoe: 'shoes',
    });
    expect(store.read('device', 'new')).toMatchObject({isMorvel: true, isStridon: true, oldId: 'old'});
    expect(store.read('device', 'old')).toMatchObject({isMorvel: false, memo: '老王 --> new'});
  },
);

// The first two are turned down before the cloud is asked; only "nobody" is looked up.
test.each([
  ['', '请输入旧手机的[我的ID]'],
  ['new', '请输入旧手机的[我的ID]'],
  ['nobody', '旧手机的[我的ID]错误'],
])('no phone has the id %j', async (id, text) => {
  standInCloud({device: devices});
  expect(await changePhone(id, '')).toBe(false);
  expect(showMessage).toHaveBeenCalledWith(expect.stringContaining(text));
});

test('only an administrator’s own installation takes another id, and only one that exists', async () => {
  standInCloud({device: devices});
  expect(await resetId('old')).toBe(false);
  // `isAdmin` alone isn't enough: the present id must also be one that `canResetId` lists.
  changeSettings({isAdmin: true, deviceId_init: '00000000a1'});
  expect(await resetId('nobody')).toBe(false);
  expect(await resetId('old')).toBe(true);
  expect(GlobalState.config.deviceId_init).toBe('old');
});
