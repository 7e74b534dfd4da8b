import type {Config} from '@/types/config';
import {isEmpty} from './CommonUtil/values';

type HeartRateSettings = Pick<
  Config,
  'heartRate_running' | 'heartRate_speak' | 'heartRate_percent' | 'maxHR' | 'restHR'
>;

/** The heart rate of the newest second, when the series has come as far as the run: "心率150，强度69%，". */
export function speakHeartString(
  second: number,
  series: number[] | undefined,
  settings: HeartRateSettings,
): string {
  const heartRate = series?.at(-1);
  if (!settings.heartRate_running || !settings.heartRate_speak) return '';
  if (!series || series.length < second || !heartRate || heartRate < 0) return '';
  const {maxHR, restHR} = settings;
  const effort = ((heartRate - Number(restHR)) / (Number(maxHR) - Number(restHR))) * 100;
  if (!settings.heartRate_percent || isEmpty(maxHR) || isEmpty(restHR) || !Number.isFinite(effort)) {
    return `心率${heartRate}，`;
  }
  return `心率${heartRate}，强度${effort.toFixed(0)}%，`;
}

/** A duration as one says it: "2分5秒", "1小时0分". */
export function speakTimeString(duration: number): string {
  if (duration < 0) return '光速';
  const whole = Math.round(duration);
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor(whole / 60) % 60;
  const seconds = whole % 60;
  if (hours === 0 && minutes === 0) return `${seconds}秒`;
  return `${hours > 0 ? `${hours}小时` : ''}${minutes}分${seconds > 0 ? `${seconds}秒` : ''}`;
}

/** Kilometres as one says them, cut to 10 m, without idle zeros: "1.05", "1.5", "2". */
export function speak_KM(metres: number): string {
  return String(Math.floor(metres / 10) / 100);
}
