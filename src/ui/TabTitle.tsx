import {useRoute} from '@react-navigation/native';
import {useEffect, useSyncExternalStore} from 'react';
import {AppTitle, type TitleButton} from './AppTitle';

/** At the left and the right end of the title bar. */
type TabButtons = {back?: TitleButton | false; next?: TitleButton | false};

const buttonsOf = new Map<string, TabButtons>();
const listeners = new Set<() => void>();

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

function put(tab: string, buttons: TabButtons) {
  buttonsOf.set(tab, buttons);
  for (const listener of listeners) listener();
}

/** A tab names the buttons that the title bar shows while the tab is in front. */
export function useTabButtons(buttons: TabButtons) {
  const {name} = useRoute();
  useEffect(() => put(name, buttons));
  useEffect(() => () => put(name, {}), [name]);
}

/** The title bar over a row of tabs. */
export function TabTitle({tab}: {tab: string}) {
  const {back = false, next} = useSyncExternalStore(listen, () => buttonsOf.get(tab)) ?? {};
  return <AppTitle back={back} next={next} />;
}
