import {lazyScreen} from '@/ui/lazyScreen';
import {notYet} from '@/ui/notYet';

// The screens behind the tabs. Only the first comes with the app; the others load when they are needed.
export {RunTab} from '@/plans/RunCourse';
export const ToolsTab = lazyScreen(async () => (await import('@/tools/ToolList')).ToolList, {
  canTilte: false,
});
export const StatisticsTab = notYet('统计');
export const ResultsTab = lazyScreen(async () => (await import('@/results/ResultsTab')).ResultsTab, {
  canTilte: false,
});
export const InformationTab = lazyScreen(async () => (await import('@/data/InfoList')).InfoList, {
  canTilte: false,
});
