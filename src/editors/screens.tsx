/*
 * Declares the two editor screens for navigation: their names join the shared Routes type with
 * EditorParams, and each component is imported inside a function, so that loading this module
 * doesn't pull in either editor.
 */
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {EditorParams} from './params';

declare module '@/types/routes' {
  interface Routes {
    Interval_Edit: EditorParams;
    ZizSpeedRun_EditPlan: EditorParams;
  }
}

const Interval_Edit = lazyScreen(async () => (await import('./Interval_Edit')).Interval_Edit);

const ZizSpeedRun_EditPlan = lazyScreen(
  async () => (await import('./ZizSpeedRun_EditPlan')).ZizSpeedRun_EditPlan,
);

export const editorScreens = (
  <>
    <Stack.Screen name="Interval_Edit" component={Interval_Edit} options={{gestureEnabled: false}} />
    <Stack.Screen
      name="ZizSpeedRun_EditPlan"
      component={ZizSpeedRun_EditPlan}
      options={{gestureEnabled: false}}
    />
  </>
);
