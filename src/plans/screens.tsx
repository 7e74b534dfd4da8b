import type {PlanToMake} from '@/types/routes';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    RunCourse: PlanToMake | undefined;
    MyPlan: undefined;
    SelectPlan: {isVIP: boolean};
    StridonOrRunner: undefined;
    PlanTab: {isStridon: boolean};
    SetMyFinishTimePage: ToolPageParams;
    MachineZIZ: ToolPageParams;
    MachineMarathon: ToolPageParams;
  }
}

const MyPlan = lazyScreen(async () => (await import('./MyPlan')).MyPlan);
const SelectPlan = lazyScreen(async () => (await import('./group/SelectPlan')).SelectPlan);
const StridonOrRunner = lazyScreen(async () => (await import('./catalog/PlanTab')).StridonOrRunner);
const PlanTab = lazyScreen(async () => (await import('./catalog/PlanTab')).PlanTab);
const SetMyFinishTimePage = lazyScreen(
  async () => (await import('./paces/SetMyFinishTime')).SetMyFinishTimePage,
);
const Machine = lazyScreen(async () => (await import('./paces/Machine')).Machine);
const RunCourse = lazyScreen(async () => (await import('./RunCourse')).RunCourse);

export const planScreens = (
  <>
    <Stack.Screen name="RunCourse" component={RunCourse} />
    <Stack.Screen name="MyPlan" component={MyPlan} />
    <Stack.Screen name="SelectPlan" component={SelectPlan} />
    <Stack.Screen name="StridonOrRunner" component={StridonOrRunner} />
    <Stack.Screen name="PlanTab" component={PlanTab} />
    <Stack.Screen name="SetMyFinishTimePage" component={SetMyFinishTimePage} />
    <Stack.Screen name="MachineZIZ" component={Machine} />
    <Stack.Screen name="MachineMarathon" component={Machine} />
  </>
);
