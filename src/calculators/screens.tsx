import {calculatorScreens as screensOf, toolScreen} from '@/tools/page/toolScreen';
import type {ToolPageParams} from '@/types/tools';
import {Stack} from '@/ui/stack';
import {calculators} from '.';

declare module '@/types/routes' {
  interface Routes extends Record<keyof typeof calculators, ToolPageParams> {
    Chase3: ToolPageParams;
    WorldRecord: ToolPageParams;
  }
}

const Chase3 = toolScreen(async () => (await import('./Chase3')).Chase3);
const WorldRecord = toolScreen(async () => (await import('./WorldRecord')).WorldRecord);

export const calculatorScreens = (
  <>
    {screensOf(calculators)}
    <Stack.Screen name="Chase3" component={Chase3} />
    <Stack.Screen name="WorldRecord" component={WorldRecord} />
  </>
);
