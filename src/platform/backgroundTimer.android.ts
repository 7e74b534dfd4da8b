import {AppState, PermissionsAndroid} from 'react-native';
import Background from 'react-native-background-actions';
import {askPermission} from './permissions';

/*
 * With the screen off, Android fires timers only while a foreground service runs a task. One service serves all
 * timers, and keeps the location coming as well: this module alone starts and stops it.
 */
type Purpose = 'location' | 'mediaPlayback';

/** Milliseconds after which a service that hasn't begun was refused, as Android does when the app is leaving the screen. */
const BEGINNING = 5000;

let timers = 0;
let service: {purpose: Purpose; hasBegun: boolean} | undefined;
let lastChange: Promise<void> = Promise.resolve();

/** Without the right to the location, Android refuses a service that names it, so a treadmill run names its voice. */
async function purpose(): Promise<Purpose> {
  const {ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION} = PermissionsAndroid.PERMISSIONS;
  const allowed =
    (await PermissionsAndroid.check(ACCESS_FINE_LOCATION)) ||
    (await PermissionsAndroid.check(ACCESS_COARSE_LOCATION));
  return allowed ? 'location' : 'mediaPlayback';
}

async function adaptService() {
  const wanted = timers > 0 ? await purpose() : undefined;
  if (wanted === service?.purpose && service?.hasBegun !== false) return;
  if (service) await Background.stop();
  service = undefined;
  if (!wanted) return;
  const started = {purpose: wanted, hasBegun: false};
  let begin = () => {};
  // Android ends an app that stops its service before it has begun.
  const begun = new Promise<void>(resolve => {
    begin = resolve;
    setTimeout(resolve, BEGINNING);
  });
  const task = () => {
    started.hasBegun = true;
    begin();
    return new Promise<void>(() => {});
  };
  await Background.start(task, {
    taskName: 'run',
    taskTitle: '正在记录跑步',
    taskDesc: '点按返回',
    taskIcon: {name: 'ic_run', type: 'drawable'},
    color: '#0075c4',
    foregroundServiceType: [wanted],
  });
  service = started;
  await begun;
}

function adaptSoon() {
  lastChange = lastChange.then(adaptService).catch(error => console.warn('run service', error));
}

// The user may have granted the location meanwhile: its question, too, takes the app out of the foreground. And a
// service that was refused may start now.
AppState.addEventListener('change', state => {
  if (state === 'active' && timers > 0) adaptSoon();
});

export function startBackgroundTimer(tick: () => void, milliseconds: number): () => void {
  const timer = setInterval(tick, milliseconds);
  let running = true;
  timers++;
  if (timers === 1) void askPermission('notifications');
  adaptSoon();
  return () => {
    if (!running) return;
    running = false;
    clearInterval(timer);
    timers--;
    adaptSoon();
  };
}
