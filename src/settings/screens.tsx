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
  }
}

const SettingPage = lazyScreen(async () => (await import('./SettingPage')).SettingPage);

export const settingScreens = (
  <>
    <Stack.Screen name="SettingPage" component={SettingPage} />
    <Stack.Screen name="GotoSettingPage" component={SettingPage} />
  </>
);
