import {RDP_CLEAR_BUFFER_DIS, RDP_CLEAR_BUFFER_LEN, RDP_EPSLION} from '@/shell/Constants';
import type {Config} from '@/types/config';

/** What the form shows where the stored settings have nothing: its keys are those that the form keeps. */
export const formDefaults = {
  isMapBox: true,
  isRDP: true,
  RDP_EPSLION,
  RDP_CLEAR_BUFFER_LEN,
  RDP_CLEAR_BUFFER_DIS,
  locationInterval: 1000,
  distanceFilter: 1,
  gpsDistanceAccuracy: 0.01,
  speak: true,
  language: '北京',
  speakRate: 0.525,
  vibrate: true,

  m100: true,
  m200: false,
  m400: true,
  clearClipboard: true,

  heartRate_running: true,
  heartRate_percent: false,
  heartRate_speak: false,
  metronome: false,
  countDown: 3,
  raceAutoLock: false,

  autoPause_PLAN: true,
  autoResume_PLAN: true,
  // As runs take it: who merely opens the settings doesn't want workouts to end by themselves.
  autoStop_PLAN: false,
  speakDistance: 100,
  m100timeList: true,
  currentGroup: true,
  nextGroup: true,

  autoPause_NOPLAN: true,
  AUTO_PAUSE_MS: 1000,
  brokenLine: true,
  noLapAfterHandPause: true,
  isHandLapCorrect: true,
  handLapCorrectDis: 400,
  autoLap: true,
  lapDistance: 1000,
  autoRestAfterLap: false,
  speakInterval: 1,
  deviateRoute: true,
  deviateRouteDistance: 50,
  deviateRouteSecond: 45,

  compressPolyline: false,
  compressHeartRate: false,
  recordeSplit: true,
  heartRate_result: true,
  cadence_result: true,
  elevation: false,
  fast_time: true,
  vdot_time: false,
  interpolation: 'catmullRom',
  pace_chart_x_dis: false,
  fartlet_min_group: 3,
  farlet_slow_seccond: 10,
  result_5k: true,
  result_group: true,
  result_rest: true,
  result_half: true,
  result_full: true,

  averagePaceMode: false,
  pace_result_pie: true,
  heartRate_result_pie: true,
  heartRate_result_calendar: true,
  calendar_week: true,
  firstDayOfWeek: 1,

  saveToolData: true,
  base_font_size: 10,

  // No row shows these.
  amapLocation: 0,
  gpsMaxSpeed: 20,
  checkGpsMaxSpeed: true,
  waitingGPS: true,
  showRealtimePace: false,
  timeMode: true,
  recordeSplitDistance: 100,
  fast_time_error_range: false,
  fast_time_include_rest: false,
} satisfies Partial<Config>;

/** The settings that the form keeps, in the form in which they are stored. */
export type FormValues = Required<Pick<Config, keyof typeof formDefaults>>;

/** What the button "缺省设置" writes; all else stays as the user has it. */
export function buttonDefaults(isIOS: boolean): Partial<Config> {
  const {clearClipboard, countDown, raceAutoLock, gpsMaxSpeed, ...written} = formDefaults;
  return {
    ...written,
    language: '北京',
    interpolation: 'catmullRom',
    isRDP: isIOS,
    heartRate_percent: true,
    autoStop_PLAN: true,
    m100timeList: false,
    currentGroup: false,
    autoPause_NOPLAN: isIOS,
    AUTO_PAUSE_MS: isIOS ? 1000 : 10_000,
    isHandLapCorrect: false,
    waitingGPS: false,
    showRealtimePace: true,
    timeMode: false,

    labelPlan: false,
    labelReal: false,
    fiveKFlg: false,
    metronomeType: 1,
    metronomeFix: 180,
    metronomeMin: 180,
    metronomeMax: 180,
    metronomeStep: 10,
    metronomeAudio: 0,
  };
}
