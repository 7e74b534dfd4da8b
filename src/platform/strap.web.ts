import type {BluetoothState, LinkListener, Search, Strap} from './strap';

export type {BluetoothState, LinkListener, Search, Strap};

/** What is used of Web Bluetooth, which the standard types don't know. */
type Device = EventTarget & {id: string; name?: string; gatt: Server};
type Server = {
  connect(): Promise<Server>;
  disconnect(): void;
  getPrimaryService(name: string): Promise<{getCharacteristic(name: string): Promise<Characteristic>}>;
};
type Characteristic = EventTarget & {value?: DataView; startNotifications(): Promise<unknown>};
type Bluetooth = EventTarget & {
  getAvailability(): Promise<boolean>;
  requestDevice(options: {filters: {services: string[]}[]}): Promise<Device>;
};

const bluetooth = () => (navigator as Navigator & {bluetooth?: Bluetooth}).bluetooth;

/** A page knows only what was chosen since it was loaded. */
const chosen = new Map<string, Device>();

/** Only a tap may look for straps. */
export const needsTap = true;

export const searchNeedsLocation = false;

/** Whether a strap can be linked without being looked for. */
export const isKnown = (id: string): boolean => chosen.has(id);

/** Tells whether there is Bluetooth, now and after each change. */
export function watchBluetooth(tell: (state: BluetoothState) => void): () => void {
  const watch = new AbortController();
  const {signal} = watch;
  const adapter = bluetooth();
  const tellAvailability = (isThere: boolean) => !signal.aborted && tell(isThere ? 'on' : 'off');
  if (!adapter) queueMicrotask(() => !signal.aborted && tell('missing'));
  else {
    adapter.getAvailability().then(tellAvailability, () => tellAvailability(false));
    const follow = () => adapter.getAvailability().then(tellAvailability, () => {});
    adapter.addEventListener('availabilitychanged', follow, {signal});
  }
  return () => watch.abort();
}

/** The browser shows a list of its own. Who closes it has chosen nothing, which is no error. */
export function searchStraps({onChosen, onEnd}: Search): () => void {
  let isOver = false;
  bluetooth()
    ?.requestDevice({filters: [{services: ['heart_rate']}]})
    .then(device => {
      chosen.set(device.id, device);
      if (!isOver) onChosen({id: device.id, name: device.name ?? ''});
    })
    .catch((error: Error) => {
      if (!isOver) onEnd(error.name === 'NotFoundError' ? '' : error.message);
    });
  return () => {
    isOver = true;
  };
}

/** Links a strap until the answer is called. After that, and after `onEnd`, nothing more is told. */
export function linkStrap(id: string, {onLinked, onMeasurement, onEnd}: LinkListener): () => void {
  const life = new AbortController();
  const {signal} = life;
  const device = chosen.get(id);

  function close() {
    life.abort();
    device?.gatt.disconnect();
  }
  function end(reason: string) {
    if (signal.aborted) return;
    close();
    onEnd(reason);
  }
  async function open() {
    if (!device) throw new Error('请重新搜索并选择设备');
    device.addEventListener('gattserverdisconnected', () => end(''), {signal});
    const service = await (await device.gatt.connect()).getPrimaryService('heart_rate');
    const characteristic = await service.getCharacteristic('heart_rate_measurement');
    const tell = () => {
      const {buffer, byteOffset, byteLength} = characteristic.value ?? new DataView(new ArrayBuffer(0));
      onMeasurement(new Uint8Array(buffer, byteOffset, byteLength));
    };
    characteristic.addEventListener('characteristicvaluechanged', tell, {signal});
    await characteristic.startNotifications();
    if (!signal.aborted) onLinked();
  }
  open().catch(error => end(error instanceof Error ? error.message : String(error)));
  return () => {
    if (!signal.aborted) close();
  };
}
