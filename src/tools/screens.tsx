/*
 * Registers the screens of the tools with the navigation stack and adds their names to the route
 * types. Names of predictors come from the keys of predictors in both places; the other three
 * screens are listed by hand in the types and in the stack.
 */
import type {ToolPageParams} from '@/types/tools';
import {Stack} from '@/ui/stack';
import {calculatorScreen, calculatorScreens, tabsScreen, toolScreen} from './page/toolScreen';
import {predictors} from './predictors';

declare module '@/types/routes' {
  interface Routes extends Record<keyof typeof predictors, ToolPageParams> {
    Time_All: ToolPageParams;
    TrackSec2Pace: ToolPageParams;
    FreePaceTable: ToolPageParams;
  }
}

const Time_All = toolScreen(async () => (await import('./Time_All')).Time_All);
/**
 * One loader serves both the screen of its own and the first tab of FreePaceTable.
 */
const lapSeconds = async () => (await import('./LapSeconds')).LapSeconds;
const TrackSec2Pace = calculatorScreen(lapSeconds);
/** Paces to look up while a workout is written. */
const FreePaceTable = tabsScreen(
  async () => [
    {title: '跑道秒数⇒配速', calculator: await lapSeconds()},
    {title: '目标成绩⇒配速', calculator: await predictors.DanielTime()},
  ],
  {title: '参考配速'},
);

export const toolScreens = (
  <>
    <Stack.Screen name="Time_All" component={Time_All} />
    {calculatorScreens(predictors)}
    <Stack.Screen name="TrackSec2Pace" component={TrackSec2Pace} />
    <Stack.Screen name="FreePaceTable" component={FreePaceTable} />
  </>
);
