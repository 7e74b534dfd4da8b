/*
 * Estimates VO2max from the ratio of the highest to the resting heart rate, and the anaerobic
 * threshold at 75% of the reserve between them.
 */
import type {Calculator} from '@/tools/page/calculator';
import {figure, whole} from '@/tools/page/figures';

/** VO2max and the anaerobic threshold from the highest and the resting heart rate. */
export const HeartVo2max: Calculator<{vo2max: string; threshold: string}> = {
  keys: () => ({maxHR: 'maxHR', restHR: 'restHR'}),
  calculate(texts) {
    const [max, rest] = [whole(texts.maxHR), whole(texts.restHR)];
    // Zero counts as missing too, which keeps the division below from running with a resting rate
    // of 0.
    if (!max || !rest) return undefined;
    // For 190 and 60 this is 2850 / 60 = 47.5, and 130 * 0.75 + 60 = 157.5, shown as 158.
    return {found: {vo2max: figure((15 * max) / rest, 2), threshold: figure((max - rest) * 0.75 + rest)}};
  },
  rows: () => [
    {label: '最大心率', pieces: [{field: 'maxHR', digits: 3}, '次/分']},
    {label: '静息心率', pieces: [{field: 'restHR', digits: 3}, '次/分']},
  ],
  results: (_, found) => [
    {label: '最大摄氧量', pieces: [{result: found?.vo2max ?? ''}, 'ml/kg/min']},
    {label: 'AT(无氧运动阈值)', pieces: [{result: found?.threshold ?? ''}, '次/分']},
  ],
};
