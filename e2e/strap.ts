import type {Page} from '@playwright/test';

declare global {
  interface Window {
    /** The strap that the page finds. */
    strap: {bpm: number; isNear: boolean; lose(): void; comeBack(): void; closeList(): void};
  }
}

/**
 * Runs in the page: a chest strap that speaks the real protocol over a pretended `navigator.bluetooth`. It sends every 1.05 s,
 * in 8 and 16 bits by turns. Who looks for straps has chosen it at once.
 */
function wearStrap() {
  let isLinked = false;
  let comeBack = () => {};
  const characteristic = Object.assign(new EventTarget(), {
    value: new DataView(new ArrayBuffer(0)),
    startNotifications: async () => {},
  });
  const gatt = {
    connect: async () => {
      if (!strap.isNear) {
        await new Promise<void>(resolve => {
          comeBack = resolve;
        });
      }
      isLinked = true;
      return gatt;
    },
    disconnect: () => {
      isLinked = false;
    },
    getPrimaryService: async () => ({getCharacteristic: async () => characteristic}),
  };
  const device = Object.assign(new EventTarget(), {id: 'strap-1', name: 'Belt 7', gatt});
  const strap = {
    bpm: 150,
    isNear: true,
    lose() {
      strap.isNear = false;
      isLinked = false;
      device.dispatchEvent(new Event('gattserverdisconnected'));
    },
    comeBack() {
      strap.isNear = true;
      comeBack();
    },
    /** The user closes the browser's next list of straps without a choice. */
    closeList() {
      isListClosed = true;
    },
  };
  let isListClosed = false;
  let isWide = false;
  setInterval(() => {
    if (!isLinked) return;
    isWide = !isWide;
    const bytes = isWide ? [0x11, strap.bpm & 0xff, strap.bpm >> 8, 0, 4] : [0x10, strap.bpm, 0, 4];
    // A view into a larger buffer, as browsers hand it out.
    characteristic.value = new DataView(Uint8Array.of(9, 9, ...bytes).buffer, 2);
    characteristic.dispatchEvent(new Event('characteristicvaluechanged'));
  }, 1050);
  const bluetooth = Object.assign(new EventTarget(), {
    getAvailability: async () => true,
    requestDevice: async () => {
      if (!isListClosed) return device;
      isListClosed = false;
      throw new DOMException('User cancelled the requestDevice() chooser.', 'NotFoundError');
    },
  });
  Object.defineProperty(navigator, 'bluetooth', {value: bluetooth, configurable: true});
  window.strap = strap;
}

/** To be called after the clock was installed and before the app opens. */
export const withStrap = (page: Page) => page.addInitScript(wearStrap);
