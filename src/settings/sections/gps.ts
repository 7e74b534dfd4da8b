/*
 * Describes the rows about the map, positions, speech and vibration, along with the effects that
 * some of them have at once. Conditions on the facts choose between versions of a row: lists or
 * plain text for the position interval, and one speech row for iOS and another for other
 * platforms. Picking a region or a speaking rate also writes the settings directly, sets up speech
 * again and speaks a sample.
 */
import {openUrl} from '@/platform/openUrl';
import {numberFromZero} from '@/shell/CommonUtil';
import {RDP_CLEAR_BUFFER_DIS, RDP_CLEAR_BUFFER_LEN, RDP_EPSLION, TTS_URL} from '@/shell/Constants';
import {changeSettings} from '@/shell/settings';
import {initTTSspeak, setLanguage, speak} from '@/shell/speech';
import {type Field, type Link, list, pair, type Row, range, toggle, withUnit} from '../kit/controls';

/**
 * Takes text as well as numbers: 1000 and "1000" both give 1.
 */
const seconds = (milliseconds: number | string) => Number(milliseconds) / 1000;

const smoother = (
  key: 'RDP_EPSLION' | 'RDP_CLEAR_BUFFER_LEN' | 'RDP_CLEAR_BUFFER_DIS',
  name: string,
  usual: number,
): Field => ({
  kind: 'field',
  name,
  maxLength: 5,
  placeholder: String(usual),
  isFree: true,
  shown: values => String(values[key]),
  // Keeps the text as it was typed, not the number read from it. Where numberFromZero answers
  // undefined, an empty text is kept; either way the answer is a set of changes, so the field
  // never refuses with a message.
  take: text => ({[key]: numberFromZero(text) === undefined ? '' : text}),
});

const openTTS: Link = {kind: 'link', label: '下载 TTS 引擎', open: () => void openUrl(TTS_URL)};
/**
 * Worked out once when the module loads; if it is false, the speech row has its text without the
 * link.
 */
const hasTTS = TTS_URL.startsWith('https://');

/**
 * Both speech rows end in this switch, so turning speech on or off calls initTTSspeak on either
 * platform.
 */
const speechSwitch = toggle('speak', {after: initTTSspeak});

export const gpsRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/map-outline',
    line: ['地图', pair('isMapBox', ['MapBox(全球)', true], ['高德(国内), MapBox(国外)', false])],
  },
  {
    icon: 'MaterialCommunityIcons/tune-variant',
    line: [
      'GPS精度阈值',
      smoother('RDP_EPSLION', 'GPS精度阈值', RDP_EPSLION),
      '米,  缓存',
      smoother('RDP_CLEAR_BUFFER_LEN', '缓存秒', RDP_CLEAR_BUFFER_LEN),
      '秒',
      smoother('RDP_CLEAR_BUFFER_DIS', '缓存米', RDP_CLEAR_BUFFER_DIS),
      '米',
    ],
    isShown: ({isAdmin}) => isAdmin,
  },
  ...[false, true].map(
    (isRunning): Row => ({
      icon: 'MaterialCommunityIcons/crosshairs-gps',
      line: isRunning
        ? [
            values => `GPS定位间隔${seconds(values.locationInterval)}`,
            values => `，距离${values.distanceFilter}`,
          ]
        : [
            'GPS定位间隔',
            list('locationInterval', 'GPS定位间隔', [...range(1000, 10_000, 1000), 15_000], value =>
              withUnit('秒')(seconds(value)),
            ),
            '，距离',
            list('distanceFilter', 'GPS定位距离', [...range(1, 10), 15], withUnit('米')),
          ],
      end: {
        ...toggle('isRDP', {also: on => (on ? {locationInterval: 1000, distanceFilter: 1} : {})}),
        kind: 'box',
        label: '降噪算法',
      },
      // Just one of the two versions matches. In the running phase interval and distance are plain
      // text, otherwise they are lists; the box is in both, and ticking it sets them to 1000 and 1
      // even in a run.
      isShown: ({running}) => running === isRunning,
    }),
  ),
  {
    icon: 'MaterialCommunityIcons/ruler',
    line: [
      'GPS距离的中间计算结果保留到',
      list('gpsDistanceAccuracy', '距离精度', [1, 0.1, 0.01, 0.001], withUnit('米'), {
        isFixedInRun: true,
      }),
    ],
  },
  {
    icon: 'MaterialCommunityIcons/account-voice',
    line: [
      list('language', '语音地区', ['北京', '台湾', '香港'], region => region, {
        after(_, region) {
          // Written before speech is set up again and the sample is spoken, so whatever reads the
          // settings from here on finds the new region.
          changeSettings({language: region as '北京' | '台湾' | '香港'});
          initTTSspeak();
          setLanguage(region);
          speak(region);
        },
      }),
      '语音提示',
      '，语速',
      {
        kind: 'slider',
        name: '语速',
        from: 0.5,
        to: 0.8,
        step: 0.01,
        shown: ({speakRate}) => speakRate,
        after(form, value) {
          // Floating-point steps can leave a tail: 0.5700000000000001 becomes 57 and then 0.57, so
          // the form and the settings get the same two decimals.
          const speakRate = Math.round(value * 100) / 100;
          form.change({speakRate});
          changeSettings({speakRate});
          initTTSspeak();
          speak('今天跑步');
        },
      },
    ],
    end: speechSwitch,
    isShown: ({isIOS}) => isIOS,
  },
  {
    icon: 'MaterialCommunityIcons/account-voice',
    line: hasTTS ? ['语音提示', openTTS] : ['语音提示'],
    note: '有的手机要自己安装TTS引擎(Text To Speech)',
    end: speechSwitch,
    isShown: ({isIOS}) => !isIOS,
  },
  {icon: 'MaterialCommunityIcons/vibrate', line: ['震动提示'], end: toggle('vibrate')},
];
