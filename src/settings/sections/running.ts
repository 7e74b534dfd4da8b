/*
 * Rows for plans and for the run itself. Two kinds of condition work side by side: `isShown` looks
 * at the facts of the screen and takes a row away, while `isEnabled` looks at the form's current
 * values and leaves the row in place. Some switches do more than change the form: their `after`
 * saves at once or changes the settings in memory and tells the lists.
 */
import {beatText} from '@/shell/beat';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import {initTTSspeak, speak} from '@/shell/speech';
import type {FormValues} from '../defaults';
import {asTexts, type Facts, list, type Row, toggle, withUnit} from '../kit/controls';

/**
 * Reads the form rather than the facts, so the switches that depend on the heart rate follow it
 * while the form is open.
 */
const hasHeartRate = ({heartRate_running}: FormValues) => heartRate_running;
const isNoRace = ({marathonRaceSwitch, trackRaceSwitch}: Facts) => !marathonRaceSwitch && !trackRaceSwitch;

export const editRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/timer-outline',
    badge: '100',
    line: ['显示100m的计划时间'],
    end: toggle('m100'),
  },
  {
    icon: 'MaterialCommunityIcons/timer-outline',
    badge: '200',
    line: ['显示200m的计划时间'],
    end: toggle('m200'),
  },
  {
    icon: 'MaterialCommunityIcons/timer-outline',
    badge: '400',
    line: ['显示400m的计划时间'],
    end: toggle('m400'),
  },
];

/** Stands among the rows for everything, or with the editors' when those aren't shown. */
export const clipboardRow: Row = {
  icon: 'MaterialCommunityIcons/clipboard-remove-outline',
  line: ['从剪贴板取得计划/路线后，清空剪贴板'],
  end: toggle('clearClipboard'),
};

/** What every kind of run does; races have few of these. */
export const runRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/heart-pulse',
    line: ['记录实时心率', {kind: 'link', label: '设置心率区间', open: form => form.goSetBpmZone()}],
    end: toggle('heartRate_running', {after: (form, on) => form.saveNow(on)}),
    note: '可在跑步画面，长按心率图标强制关闭',
    isWarning: true,
    // Together with `isNoRace` and the lock's condition this leaves a track race without a single
    // row, and a marathon with 3 of the 6: heart rate, its percentage and the lock.
    isShown: ({trackRaceSwitch}) => !trackRaceSwitch,
  },
  {
    icon: 'MaterialCommunityIcons/percent',
    line: ['显示心率强度百分率%'],
    end: toggle('heartRate_percent', {isEnabled: hasHeartRate}),
    isShown: ({trackRaceSwitch}) => !trackRaceSwitch,
  },
  {
    icon: 'MaterialCommunityIcons/bullhorn-outline',
    line: [
      '语音提示中包含心率',
      {
        kind: 'link',
        label: '重置TTS语音',
        // The voice is set up anew before the phrase is spoken, so that the user hears the result.
        open() {
          initTTSspeak();
          speak('从置语音');
        },
      },
    ],
    end: toggle('heartRate_speak', {isEnabled: hasHeartRate}),
    isShown: isNoRace,
  },
  {
    icon: 'MaterialCommunityIcons/metronome',
    line: [
      () => `跑步中使用节拍器 ${beatText(GlobalState.config)}`,
      {kind: 'link', label: '设置节拍', open: form => form.goSetMetronome()},
    ],
    end: toggle('metronome', {
      // Raises the same event with the same reason as `save` in `useMetronome`, so both ways of
      // switching the metronome reach the same listeners. The row's text is a function for a
      // similar reason: it reads the beat from the configuration when called.
      after(_, metronome) {
        changeSettings({metronome});
        raise('REFRESH_INFO_LIST', 'SetMetronome');
      },
    }),
    isShown: isNoRace,
  },
  {
    icon: 'MaterialCommunityIcons/timer-sand',
    line: ['跑步倒计时', list('countDown', '跑步倒计时', asTexts([0, 3, 5, 10, 15]), withUnit('秒'))],
    isShown: isNoRace,
  },
  {
    icon: 'MaterialCommunityIcons/lock-outline',
    line: ['点击[过xKm]后，锁定画面，免得误操作'],
    end: toggle('raceAutoLock'),
    isShown: ({marathonRaceSwitch}) => marathonRaceSwitch,
  },
];

/** Outside of a run, and where the app can tell when a lap is over. */
const canSwitch = ({planRun_gpsMode, planRun_treadMillMode}: Facts) =>
  planRun_gpsMode !== false || !!planRun_treadMillMode;

/**
 * An undefined `planRun_gpsMode` means that no run has fixed the mode, and all 7 rows show. By GPS
 * the list of 100 m times goes, leaving 6. With the mode false, the three automatic rows go,
 * leaving 4, unless `planRun_treadMillMode` brings them back.
 */
export const planRunRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/pause-circle-outline',
    line: ['GPS/跑步机，跑步中，按计划自动休息'],
    note: '若计划中没有休息（休息时间=0），则自动进入下一组',
    end: toggle('autoPause_PLAN', {after: (form, on) => form.saveNow(on)}),
    isAutomatic: true,
    isShown: canSwitch,
  },
  {
    icon: 'MaterialCommunityIcons/play-circle-outline',
    line: ['GPS/跑步机，休息中，按计划自动跑步'],
    end: toggle('autoResume_PLAN', {after: (form, on) => form.saveNow(on)}),
    isAutomatic: true,
    isShown: canSwitch,
  },
  {
    icon: 'MaterialCommunityIcons/stop-circle-outline',
    line: ['GPS/跑步机，最后一个计划后，自动结束'],
    end: toggle('autoStop_PLAN'),
    isShown: canSwitch,
  },
  {
    icon: 'MaterialCommunityIcons/bullhorn-outline',
    line: [
      '语音播报间隔 = 每',
      list('speakDistance', '语音播报间隔', asTexts([100, 200, 300, 400, 500]), withUnit('米')),
      '的计划时间',
    ],
  },
  {
    icon: 'MaterialCommunityIcons/format-list-numbered',
    line: ['跑道/跑步机，显示每100米的计划时间'],
    end: toggle('m100timeList'),
    // Holds for undefined as well as for false, unlike `canSwitch`, where undefined counts like
    // true.
    isShown: ({planRun_gpsMode}) => !planRun_gpsMode,
  },
  {
    icon: 'MaterialCommunityIcons/card-text-outline',
    line: ['显示当前组训练计划'],
    end: toggle('currentGroup'),
  },
  {
    icon: 'MaterialCommunityIcons/page-next-outline',
    line: ['显示下一组训练计划'],
    end: toggle('nextGroup'),
  },
];
