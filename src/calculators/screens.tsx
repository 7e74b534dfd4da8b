/*
 * Puts the calculator screens into one fragment of stack entries and adds their names to the app's
 * route types. The calculators of the shared map go through one helper, while Chase3, which has
 * two tabs, and WorldRecord are built and registered one by one.
 */
import {calculatorScreens as screensOf, tabsScreen, toolScreen} from '@/tools/page/toolScreen';
import type {ToolPageParams} from '@/types/tools';
import {Stack} from '@/ui/stack';
import {calculators} from '.';

declare module '@/types/routes' {
  // The map's keys become routes by themselves; a screen outside the map needs its own line here
  // and its own Stack.Screen below.
  interface Routes extends Record<keyof typeof calculators, ToolPageParams> {
    Chase3: ToolPageParams;
    WorldRecord: ToolPageParams;
  }
}

const Chase3 = tabsScreen(
  async () => {
    const {byPace, byFinish} = await import('./Chase3');
    return [
      {title: '已知配速', calculator: byPace},
      {title: '已知完赛时间', calculator: byFinish},
    ];
  },
  {isShared: true},
);
const WorldRecord = toolScreen(async () => (await import('./WorldRecord')).WorldRecord);

export const calculatorScreens = (
  <>
    {screensOf(calculators)}
    <Stack.Screen name="Chase3" component={Chase3} />
    <Stack.Screen name="WorldRecord" component={WorldRecord} />
  </>
);
