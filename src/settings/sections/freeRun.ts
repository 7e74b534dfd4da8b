/*
 * Describes, as data, the rows about pausing, laps, pace announcements and leaving a route. Each
 * row holds its texts and controls together with functions that read the form's values or answer
 * with the changes to make; nothing here draws or stores. Some switches depend on other values or
 * change them as well, so a key is best followed through all the rows.
 */
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {formDefaults} from '../defaults';
import {asTexts, list, pair, type Row, range, toggle, withUnit} from '../kit/controls';

/**
 * range includes its upper end: floor((1000 - 100) / 100) + 1 = 10 values, from 100 to 1000. The
 * longer laps therefore go on at 1200.
 */
const LAPS = [
  ...range(100, 1000, 100),
  ...[1200, 1500, 1600, 2000, 2400, 2800, 3000, 3200, 3600, 4000, 5000, 10_000],
];
/**
 * Kept in milliseconds, as AUTO_PAUSE_MS is; the list divides by 1000 for its texts, so 8000 reads
 * "8 秒".
 */
const PAUSES = [1, 3, 5, 8, 10, 12, 15, 20].map(second => second * 1000);
/**
 * Passed through asTexts, so picking 50 keeps "50" where the default is the number 50. Both are
 * written as "50 米".
 */
const DEVIATIONS = [...range(10, 100, 10), ...range(200, 1000, 100)];
const WARNINGS = [5, 10, 15, 20, 30, 35, 40, 45, 50, 60, 120, 180, 240, 300];

/** iPhones tell by themselves that a runner stands; only administrators change how long that takes. */
const pauseRow: Omit<Row, 'line'> = {
  icon: 'MaterialCommunityIcons/pause-circle-outline',
  note: '自动暂停后，可自动开始。手工暂停后，不自动开始',
  isWarning: true,
  end: toggle('autoPause_NOPLAN'),
  isAutomatic: true,
};

export const freeRunRows: Row[] = [
  {...pauseRow, line: ['自动暂停'], isShown: ({isIOS, isAdmin}) => isIOS && !isAdmin},
  {
    ...pauseRow,
    line: [
      '自动暂停(太慢或超过',
      list('AUTO_PAUSE_MS', '无信号时间', PAUSES, value => withUnit('秒')(value / 1000)),
      '无信号)',
    ],
    // The exact opposite of the condition in the row above, so one of the two pause rows is shown
    // and never both.
    isShown: ({isIOS, isAdmin}) => !isIOS || isAdmin,
  },
  {
    icon: 'MaterialCommunityIcons/vector-polyline',
    line: ['暂停时轨迹', pair('brokenLine', ['断开轨迹', true], ['直线连接', false])],
  },
  {
    icon: 'MaterialCommunityIcons/flag-outline',
    line: ['暂停时，计圈（记录分段数据）'],
    end: {
      kind: 'switch',
      // The stored flag says the reverse of the row's text, so reading and writing both negate it.
      // Turning on isHandLapCorrect sets the flag to false, which turns this switch on too.
      isOn: ({noLapAfterHandPause}) => !noLapAfterHandPause,
      turn: on => ({noLapAfterHandPause: !on}),
    },
  },
  {
    icon: 'MaterialCommunityIcons/gesture-tap',
    line: [
      '手工按[分段计时]的矫正分段距离',
      {
        kind: 'field',
        name: '矫正分段距离',
        maxLength: 4,
        placeholder: '1230',
        shown: ({handLapCorrectDis}) => String(handLapCorrectDis),
        // An emptied field falls back to the default of 400 metres, so no text is ever refused
        // here.
        take: digits => ({
          handLapCorrectDis: digits ? parseWholeNumber(digits) : formDefaults.handLapCorrectDis,
        }),
      },
      '米',
    ],
    end: toggle('isHandLapCorrect', {also: on => (on ? {noLapAfterHandPause: false} : {})}),
    note: '仅在语音提示中使用，不修改结果数据',
    isWarning: true,
  },
  {
    icon: 'MaterialCommunityIcons/map-marker-distance',
    line: ['GPS每', list('lapDistance', '自动计圈距离', LAPS, withUnit('米')), '自动计圈'],
    end: toggle('autoLap'),
  },
  {
    icon: 'MaterialCommunityIcons/coffee-outline',
    line: ['GPS自动计圈后休息'],
    end: toggle('autoRestAfterLap', {isEnabled: ({autoLap}) => autoLap}),
  },
  {
    icon: 'MaterialCommunityIcons/bullhorn-outline',
    line: [
      '配速语音播报间隔',
      list('speakInterval', '配速语音播报间隔', asTexts(range(1, 10)), withUnit('分钟')),
    ],
  },
  {
    icon: 'MaterialCommunityIcons/directions-fork',
    line: [
      '偏离路线',
      list('deviateRouteDistance', '偏离路线距离', asTexts(DEVIATIONS), withUnit('米')),
      '，每',
      list('deviateRouteSecond', '偏离路线提示间隔', asTexts(WARNINGS), withUnit('秒')),
      '提示',
    ],
    end: toggle('deviateRoute'),
  },
];
