import {AppState, Platform} from 'react-native';
import {BleManager, ScanMode, State, type Subscription} from 'react-native-ble-plx';
import {askPermission, mayUseBluetooth} from './permissions';
import {makeQueue} from './queue';
import {isIOS} from './system';

/** A chest strap, or a watch that sends its heart rate like one. */
export type Strap = {id: string; name: string};

/** "refused": the user doesn't allow it; "missing": this device has none. */
export type BluetoothState = 'on' | 'off' | 'refused' | 'missing';

export type Search = {
  onFound: (strap: Strap) => void;
  /** Picked in the browser's own list: to be linked at once. */
  onChosen: (strap: Strap) => void;
  /** The search is over before it was stopped; the reason is empty when nothing went wrong. */
  onEnd: (reason: string) => void;
};

export type LinkListener = {
  onLinked: () => void;
  /** A heart-rate measurement as the strap sent it. */
  onMeasurement: (bytes: Uint8Array) => void;
  /** No link could be made, or it is lost. */
  onEnd: (reason: string) => void;
};

const HEART_RATE = '0000180d-0000-1000-8000-00805f9b34fb';
const MEASUREMENT = '00002a37-0000-1000-8000-00805f9b34fb';

const STATES: Partial<Record<State, BluetoothState>> = {
  [State.PoweredOn]: 'on',
  [State.PoweredOff]: 'off',
  [State.Unauthorized]: 'refused',
  [State.Unsupported]: 'missing',
};

/** The first one starts Bluetooth; on iOS the system asks the user then. */
let manager: BleManager | undefined;
const central = () => {
  manager ??= new BleManager();
  return manager;
};

const ignore = () => {};
const textOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Only a tap may look for straps. */
export const needsTap = false;

/** Android 11 and older find devices only for who may have the location. */
export const searchNeedsLocation = !isIOS && Number(Platform.Version) < 31;

/** Whether a strap can be linked without being looked for. */
export const isKnown = (_id: string): boolean => true;

/** Tells whether there is Bluetooth, now and after each change. */
export function watchBluetooth(tell: (state: BluetoothState) => void): () => void {
  let isOver = false;
  let subscription: {remove: () => void} | undefined;
  function follow() {
    subscription?.remove();
    subscription = central().onStateChange(state => {
      const known = STATES[state];
      if (known) tell(known);
    }, true);
  }
  void askPermission('bluetooth').then(answer => {
    if (isOver) return;
    if (answer === 'granted') return follow();
    tell('refused');
    // Android lets the app go on when the user allows it later, in the system's settings.
    subscription = AppState.addEventListener('change', async state => {
      const isBack = state === 'active' && (await mayUseBluetooth());
      if (isBack && !isOver) follow();
    });
  });
  return () => {
    isOver = true;
    subscription?.remove();
  };
}

/** Looks for devices of all kinds, since some watches don't say what they send. One search at a time. */
export const searchStraps = ({onFound, onEnd}: Search): (() => void) => scan(null, onFound, onEnd);

function scan(
  services: string[] | null,
  onFound: (strap: Strap) => void,
  onEnd: (reason: string) => void,
): () => void {
  let isOver = false;
  function end(reason: string) {
    if (!isOver) onEnd(reason);
    isOver = true;
  }
  central()
    .startDeviceScan(services, {scanMode: ScanMode.LowLatency}, async (error, device) => {
      if (error) end(error.message);
      else if (device && !isOver) onFound({id: device.id, name: device.name ?? device.localName ?? ''});
    })
    .catch(error => end(textOf(error)));
  return () => {
    if (isOver) return;
    isOver = true;
    central().stopDeviceScan().catch(ignore);
  };
}

/** Milliseconds for which Android looks for a strap before it is linked unseen. */
const LOOKING = 8000;

/**
 * Android knows how to address many straps only when it has just seen them. With the screen off it tells of devices only
 * when they are looked for by what they offer.
 */
const sightOf = (id: string, signal: AbortSignal) =>
  new Promise<void>(resolve => {
    const stop = scan([HEART_RATE], strap => strap.id === id && done(), done);
    const patience = setTimeout(done, LOOKING);
    signal.addEventListener('abort', done);
    function done() {
      clearTimeout(patience);
      stop();
      resolve();
    }
  });

/** Milliseconds until the system gives up, should nobody else. */
const LONGEST = 20_000;

/** A strap has to be let go before it can be linked again. */
const oneByOne = makeQueue();

/** Links a strap until the answer is called. After that, and after `onEnd`, nothing more is told. */
export function linkStrap(id: string, {onLinked, onMeasurement, onEnd}: LinkListener): () => void {
  const life = new AbortController();
  const {signal} = life;
  const subscriptions: Subscription[] = [];

  async function close() {
    life.abort();
    for (const subscription of subscriptions) subscription.remove();
    await central().cancelDeviceConnection(id).catch(ignore);
  }
  function end(reason: string) {
    if (signal.aborted) return;
    void close();
    onEnd(reason);
  }
  async function open() {
    if (!signal.aborted && !isIOS) await sightOf(id, signal);
    if (signal.aborted) return;
    await central().connectToDevice(id, {timeout: LONGEST});
    if (signal.aborted) return close();
    subscriptions.push(central().onDeviceDisconnected(id, error => end(error?.message ?? '')));
    await central().discoverAllServicesAndCharacteristicsForDevice(id);
    if (signal.aborted) return;
    // Headphones and the like can be linked, too.
    const offered = await central().servicesForDevice(id);
    if (!offered.some(({uuid}) => uuid.toLowerCase() === HEART_RATE)) throw new Error('没有读到心率数据');
    if (signal.aborted) return;
    const monitor = central().monitorCharacteristicForDevice(
      id,
      HEART_RATE,
      MEASUREMENT,
      (error, measured) => {
        if (error) end(error.message);
        else if (measured?.value && !signal.aborted) onMeasurement(bytesOf(measured.value));
      },
    );
    subscriptions.push(monitor);
    onLinked();
  }
  oneByOne(open).catch(error => end(textOf(error)));
  return () => {
    if (!signal.aborted) void close();
  };
}

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), character => character.charCodeAt(0));
