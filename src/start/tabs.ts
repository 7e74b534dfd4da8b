import {lazyScreen} from '@/ui/lazyScreen';
import {notYet} from './notYet';

// The screens behind the tabs. Only the first comes with the app; the others load when they are needed.
export {RunTab} from '@/plans/RunCourse';
export const ToolsTab = notYet('工具箱');
export const StatisticsTab = notYet('统计');
export const ResultsTab = lazyScreen(async () => (await import('@/results/ResultsTab')).ResultsTab, {
  canTilte: false,
});
export const InformationTab = notYet('信息页');
