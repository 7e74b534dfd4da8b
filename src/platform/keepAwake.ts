import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake';

/** Whether the screen stays on by itself. A refusal changes nothing for the user but that. */
export function keepAwake(on: boolean) {
  (on ? activateKeepAwakeAsync() : deactivateKeepAwake()).catch(() => {});
}
