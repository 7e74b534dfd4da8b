/*
 * Puts the pace tools and the converters on the app's navigation stack and tells the type checker
 * which parameters their routes take. The table screens all come from one module that is imported
 * on demand, so registering them here doesn't pull in their code.
 */
import {Rows} from '@/tools/page/laterRows';
import {calculatorScreens, toolScreen} from '@/tools/page/toolScreen';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import {converters} from '.';
import type {PaceBandSettings} from './paceBand';

/**
 * Merges with the app's own list of routes. The converters' names are taken from their object, so
 * a new one is typed without a further line here.
 */
declare module '@/types/routes' {
  interface Routes extends Record<keyof typeof converters, ToolPageParams> {
    Finish: ToolPageParams;
    KmPace: ToolPageParams;
    BackupPaceChart: ToolPageParams;
    MyPaceBand_Input: ToolPageParams;
    /**
     * The result gets the complete settings as its parameters and needs no state shared with the
     * input screen.
     */
    MyPaceBand_Result: PaceBandSettings;
  }
}

const load = () => import('./paceTables');
const Finish = toolScreen(async () => (await load()).Finish);
const KmPace = toolScreen(async () => (await load()).KmPace);
const BackupPaceChart = toolScreen(async () => (await load()).BackupPaceChart);
const MyPaceBand_Input = toolScreen(async () => {
  // The whole form at once: its button stands under the rows.
  await Rows.preload();
  return (await load()).MyPaceBand_Input;
});
const MyPaceBand_Result = lazyScreen(async () => (await load()).MyPaceBand_Result);

/**
 * Each name must be the key declared in `Routes`, or navigating to it is not typed.
 */
export const paceToolScreens = (
  <>
    <Stack.Screen name="Finish" component={Finish} />
    <Stack.Screen name="KmPace" component={KmPace} />
    <Stack.Screen name="BackupPaceChart" component={BackupPaceChart} />
    <Stack.Screen name="MyPaceBand_Input" component={MyPaceBand_Input} />
    <Stack.Screen name="MyPaceBand_Result" component={MyPaceBand_Result} />
    {calculatorScreens(converters)}
  </>
);
