import type {ToolCategory, ToolEntry} from '@/types/tools';

type Entry = Pick<ToolEntry, 'name' | 'description'> & Partial<ToolEntry>;

/** Most entries are named after the route that they open. */
const folder = (categoryName: string, open: boolean, entries: Entry[]): ToolCategory => ({
  categoryName,
  categoryKey: '',
  open,
  // Stored in this order.
  itemList: entries.map(({name, ...entry}) => ({name, component: name, star: false, ...entry})),
});

/** All tools of the app, as a new user finds them. */
export const toolList: ToolCategory[] = [
  folder('马拉松配速表', true, [
    {name: 'Finish', description: '按「完赛时间」生成配速表'},
    {name: 'KmPace', description: '按「每公里配速」生成配速表'},
    {name: 'MyPaceBand_Input', description: '定制马拉松配速表', star: true},
    {name: 'BackupPaceChart', description: '「信念」配速表'},
  ]),
  folder('比赛', true, [
    {name: 'OfficialRace_List', description: '赛事日历', star: true, enable: true},
    {name: 'DaysMatter_List', description: '比赛倒计日', star: true},
    {name: 'RaceItemCheckList', description: '比赛行李备忘录'},
    {name: 'TrackRaceRecoder_List', description: '跑道比赛计时 (工作人员用)'},
  ]),
  folder('预测成绩', true, [
    {name: 'Time_All', description: '预测成绩汇总', star: true},
    {name: 'Weight', description: '预测成绩之1 体重和温度变化'},
    {name: 'MagicMile', description: '预测成绩之2 Mile公式'},
    {name: 'Time_3k', description: '预测成绩之3 3K公式'},
    {name: 'Minute12', description: '预测成绩之4 12分钟跑', component: 'Time_Minute12'},
    {name: 'Time_5k', description: '预测成绩之5 5K公式'},
    {name: 'RiegelTime', description: '预测成绩之6 任意距离公式'},
    {name: 'DanielTime', description: '预测成绩之7 跑力公式'},
    {name: 'Runners', description: '预测成绩之8 耐力系数公式'},
    {name: 'Graph', description: '预测成绩之9 直线近似公式'},
    {name: 'Time_Half', description: '预测成绩之10 半程公式'},
    {name: 'Time_Quantity', description: '预测成绩之11 跑量公式'},
    {name: 'MAF', description: '预测成绩之12 MAF大法'},
    {name: 'Vo2max', description: '预测成绩之13 Vo2max', component: 'Time_Vo2max'},
  ]),
  folder('配速计算', true, [
    {name: 'Time2Pace', description: '🏃 距离 - 时间 - 配速 (跑步) '},
    {name: 'SetMyFinishTimePage', description: '🏃 目标成绩→ZIZ跑步训练配速', star: true},
    {name: 'DanielTime', description: '🏃 成绩→跑力→跑步训练配速'},
    {name: 'StrideFrequency2Pace', description: '🏃 步幅 - 步频 - 配速'},
    {name: 'Time2SwimPace', description: '🏊 距离 - 时间 - 配速 (游泳) '},
    {name: 'BikeSpeed', description: '🚴\u200d 自行车速度'},
  ]),
  folder('跑道', false, [
    {name: 'Track', description: '跑道长度'},
    {name: 'TrackPace', description: '外道配速'},
    {name: 'TrackSec2Pace', description: '跑道秒数⇒配速'},
  ]),
  folder('套圈 & 追击', false, [
    {name: 'Chase1', description: '套圈问题之1 多久套圈'},
    {name: 'Chase2', description: '套圈问题之2 套圈配速'},
    {name: 'Chase3', description: '追击问题之1 多远追上'},
    {name: 'Chase4', description: '追击问题之2 多快追上'},
  ]),
  folder('跑步机', false, [
    {name: 'Machine', description: '时速与配速'},
    {name: 'MachineZIZ', description: 'ZIZ跑步机配速表'},
    {name: 'MachineMarathon', description: '马拉松训练 跑步机配速表'},
  ]),
  folder('成绩等级', false, [
    {name: 'ChinaMarathonProGrade', description: '🏃 中国田径运动员技术等级'},
    {name: 'ChinaMarathonAmateurGrade', description: '🏃 中国田协大众选手等级'},
    {name: 'ChinaSwimProGrade', description: '🏊\u200d 中国游泳运动员技术等级'},
  ]),
  folder('最大摄氧量', false, [
    {name: 'HeartVo2max', description: '最大摄氧量与心率'},
    {name: 'Minute12', description: '最大摄氧量与12分钟跑'},
    {name: 'Vo2max', description: '最大摄氧量与成绩', component: 'Time_Vo2max'},
  ]),
  folder('心率', false, [
    {name: 'HeartTrain', description: '运动强度与心率'},
    {name: 'HeartVo2max', description: '最大摄氧量与心率'},
    {name: 'SetBpmZone', description: '心率区间'},
  ]),
  folder('健康指数', false, [
    {name: 'BMI', description: '体质指数(BMI)'},
    {name: 'BEE', description: '基础代谢量'},
    {name: 'Glykogen', description: '体内糖原储备量'},
  ]),
];

/** The folders with what can be opened in them. */
export const offeredTools = (
  hasScreen: (name: string) => boolean,
  folders: readonly ToolCategory[] = toolList,
): ToolCategory[] =>
  folders
    .map(category => ({
      ...category,
      itemList: category.itemList.filter(({enable, component}) => enable !== false && hasScreen(component)),
    }))
    .filter(({itemList}) => itemList.length > 0);
