import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {Wanted} from './sections';

type SettingPageParams = Wanted & {
  description?: string;
  /** "MAIN_TAB": the statistics, whose rows are the last. "INFO_LIST": the list of all pages, which shows every section. */
  from?: 'MAIN_TAB' | 'INFO_LIST';
  /** Called when the page has closed and the new settings count; some rows call it at once, with what was switched. */
  callbackOnSetting?: (value?: boolean) => void;
};

declare module '@/types/routes' {
  interface Routes {
    SettingPage: SettingPageParams | undefined;
    GotoSettingPage: SettingPageParams | undefined;
    SetPaceZone:
      | {description?: string /** Called after the zones were set. */; zoneCallBack?: () => void}
      | undefined;
    /** "popup": from the dialog over a run, which goes on beating. */
    SetMetronome: {from?: 'popup' | 'page' | 'INFO_LIST'} | undefined;
  }
}

const SettingPage = lazyScreen(async () => (await import('./SettingPage')).SettingPage);
const SetPaceZone = lazyScreen(async () => (await import('./SetPaceZone')).SetPaceZone);
const SetMetronome = lazyScreen(async () => (await import('./SetMetronome')).SetMetronome);

export const settingScreens = (
  <>
    <Stack.Screen name="SettingPage" component={SettingPage} />
    <Stack.Screen name="GotoSettingPage" component={SettingPage} />
    <Stack.Screen name="SetPaceZone" component={SetPaceZone} />
    <Stack.Screen name="SetMetronome" component={SetMetronome} />
  </>
);
