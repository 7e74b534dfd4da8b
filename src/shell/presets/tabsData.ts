import type {TopicTabs} from '@/types/tools';

const TOPICS = [
  ['今日头条', 'QA'],
  ['跑步基础', 'runbasic'],
  ['越野跑', 'trail'],
  ['赛前赛后', 'race'],
  ['训练技术', 'train'],
  ['统计分析', 'analysis'],
  ['经验分享', 'share'],
];

export const tabsData: TopicTabs = {
  tabs: TOPICS.map(([name, classId]) => ({name, classId, amount: 0, update: '', sort: 'desc'})),
};
