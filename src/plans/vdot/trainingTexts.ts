const TEXTS: Record<string, string> = {
  Easy: `
Easy 
提升有氧能力，打基础
热身，冷身，放松，恢复,LSD

最大摄氧量VO2max：59%~74%
最大心率HRmax：65%~79%
储备心率HRR：54%~73%
    `,
  Marathon: `
Marathon
全马的平均配速

最大摄氧量VO2max：75%~84%
最大心率HRmax：80%~90%
储备心率HRR：73%~87%
    `,
  Threshold: `
Threshold 
乳酸阈值，提高耐力
长距离间歇，节奏跑

最大摄氧量VO2max：83%~88%
最大心率HRmax：88%~92%
储备心率HRR：84%~90%
    `,
  Interval: `
Interval
训练最大摄氧量，短间歇

最大摄氧量VO2max：95%~100%
最大心率HRmax：98%~100%
储备心率HRR：97%~100%
    `,
  Repetition: `
Repetition  
提升速度和跑步经济性
速度快，距离短200-600，恢复长
    `,
};

/** What a training intensity is for; `name` is its English word or its label, like "E 强度". */
export function getTrainPaceMsg(name: string): string {
  return Object.entries(TEXTS).find(([word]) => name === word || name === `${word[0]} 强度`)?.[1] ?? '';
}
