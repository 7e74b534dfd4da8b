import type {Config} from '@/types/config';

/** The settings that matter for a free run, as the screen shows them while it opens. */
export function shownSettings(config: Config, hasRoute: boolean): string {
  const lines = [
    config.autoLap ? `GPS每 ${config.lapDistance} 米自动计圈` : '不自动计圈',
    config.autoLap && (config.autoRestAfterLap ? 'GPS自动计圈后休息' : 'GPS自动计圈后不休息'),
    config.noLapAfterHandPause ? '手工暂停时不计圈' : '手工暂停时计圈',
    config.autoPause_NOPLAN ? '太慢时自动暂停' : '不自动暂停',
    config.brokenLine ? '暂停时断开轨迹' : '暂停时不断开轨迹',
    config.isHandLapCorrect
      ? `手工按[分段计时]的矫正距离为 ${config.handLapCorrectDis} 米`
      : '手工按[分段计时]不矫正距离',
  ];
  const text = `\n${paragraphs(lines)}`;
  if (!hasRoute) return text;
  const {deviateRoute, deviateRouteDistance, deviateRouteSecond} = config;
  return deviateRoute
    ? `${text}\n偏离路线 ${deviateRouteDistance} 米，每 ${deviateRouteSecond} 秒提示\n\n`
    : `${text}\n不提示偏离路线\n\n`;
}

/** Only what the app will do by itself; empty when there is nothing. */
export function spokenSettings(config: Config): string {
  return paragraphs([
    config.autoLap && `每 ${config.lapDistance} 米自动计圈`,
    config.autoLap && config.autoRestAfterLap && '自动计圈后休息',
    !config.noLapAfterHandPause && '手工暂停时计圈',
    config.autoPause_NOPLAN && '太慢时自动暂停',
    config.isHandLapCorrect && `手工按分段计时的矫正距离为 ${config.handLapCorrectDis} 米`,
  ]);
}

const paragraphs = (lines: (string | false)[]) =>
  lines
    .filter(line => line !== false)
    .map(line => `${line}\n\n`)
    .join('');
