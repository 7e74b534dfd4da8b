import {notYet} from './notYet';

// The screens behind the tabs. They load when they are first needed, as in `screens.tsx`.
export const ToolsTab = notYet('工具箱');
export const StatisticsTab = notYet('统计');
export const RunTab = notYet('跑步课程');
export const ResultsTab = notYet('跑步结果');
export const InformationTab = notYet('信息页');
