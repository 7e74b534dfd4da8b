import {lazyScreen} from '../ui/lazyScreen';
import {notYet} from './notYet';

// The screens behind the tabs. They load when they are first needed, as in `screens.tsx`.
export const ToolsTab = notYet('工具箱');
export const StatisticsTab = notYet('统计');
export const RunTab = lazyScreen(async () => (await import('../plans/RunCourse')).RunTab, {canTilte: false});
export const ResultsTab = lazyScreen(async () => (await import('../results/screens')).ResultsTab, {
  canTilte: false,
});
export const InformationTab = notYet('信息页');
