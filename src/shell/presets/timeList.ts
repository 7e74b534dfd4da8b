import type {PredictedTimes} from '@/types/tools';

const PREDICTORS = [
  ['Weight', '体重和温度'],
  ['MagicMile', 'Mile公式'],
  ['Time_3k', '3K公式'],
  ['Minute12', '12分钟跑'],
  ['Time_5k', '5K公式'],
  ['RiegelTime', '任意距离公式'],
  ['DanielTime', '跑力公式'],
  ['Runners', '耐力系数公式'],
  ['Graph', '直线近似公式'],
  ['Time_Half', '半程公式'],
  ['Time_Quantity', '跑量公式'],
  ['MAF', 'MAF大法'],
  ['Vo2max', 'Vo2max'],
];

export const timeList: PredictedTimes[] = PREDICTORS.map(([name, description]) => ({
  name,
  fiveK: '',
  tenK: '',
  half: '',
  full: '',
  description,
}));
