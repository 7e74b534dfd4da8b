import {lazyScreen} from '@/ui/lazyScreen';

// The screens behind the tabs. Only the first comes with the app; the others load when they are needed.
export {RunTab} from '@/plans/RunCourse';
export const ToolsTab = lazyScreen(async () => (await import('@/tools/ToolList')).ToolList, {
  canTilte: false,
});
export const StatisticsTab = lazyScreen(async () => (await import('@/stats/Chart')).StatisticsTab, {
  canTilte: false,
});
export const ResultsTab = lazyScreen(async () => (await import('@/results/ResultsTab')).ResultsTab, {
  canTilte: false,
});
export const InformationTab = lazyScreen(async () => (await import('@/data/InfoList')).InfoList, {
  canTilte: false,
});
