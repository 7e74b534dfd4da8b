import type {ToolPageParams} from '@/types/tools';
import {Stack} from '@/ui/stack';
import {calculatorScreen, calculatorScreens, toolScreen} from './page/toolScreen';
import {predictors} from './predictors';

declare module '@/types/routes' {
  interface Routes extends Record<keyof typeof predictors, ToolPageParams> {
    Time_All: ToolPageParams;
    TrackSec2Pace: ToolPageParams;
    FreePaceTable: ToolPageParams;
  }
}

const Time_All = toolScreen(async () => (await import('./Time_All')).Time_All);
const TrackSec2Pace = calculatorScreen(async () => (await import('./LapSeconds')).LapSeconds);
const FreePaceTable = toolScreen(async () => (await import('./FreePaceTable')).FreePaceTable);

export const toolScreens = (
  <>
    <Stack.Screen name="Time_All" component={Time_All} />
    {calculatorScreens(predictors)}
    <Stack.Screen name="TrackSec2Pace" component={TrackSec2Pace} />
    <Stack.Screen name="FreePaceTable" component={FreePaceTable} />
  </>
);
