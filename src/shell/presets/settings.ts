import type {Config} from '@/types/config';
import {DEFAULT_paceDataMarathon, defaultMyPaceData} from './marathonGroups';
import {DEFAULT_PACE_ZONE, garmin935Zone} from './zones';

/** What a start adds to stored settings that lack it. */
export const startDefaults = (isIOS: boolean) =>
  ({
    iUnique: 0,
    firtTimeOpen: true,
    Default_Track_List: false,
    Default_Plan_List: false,

    language: '北京',
    speakRate: 0.525,
    countDown: 3,
    speakInterval: 1,
    speakDistance: 100,

    isMapBox: true,
    isRDP: isIOS,
    debugGPS: true,
    /** km/h from which a fix is dropped. */
    gpsMaxSpeed: 25,
    /** Metres: 1, 0.1, 0.01 or 0.001. */
    gpsDistanceAccuracy: 0.01,
    autoPause_NOPLAN: isIOS,
    AUTO_PAUSE_MS: isIOS ? 1000 : 10_000,

    result_5k: true,
    result_group: true,
    result_half: true,
    result_full: true,
    result_rest: true,
    interpolation: 'catmullRom',
    pace_chart_x_dis: false,
    labelPlan: false,
    labelReal: false,
    fiveKFlg: false,
    elevation: false,
    fast_time: true,
    fast_time_error_range: false,
    fast_time_include_rest: false,
    vdot_time: false,
    gpxOrignalLap: false,
    compressPolyline: true,
    compressHeartRate: false,
    onlyPlanTotal: false,
    brokenLine: true,
    cadence_result: true,
    pace_result_pie: true,
    heartRate_result_pie: true,
    heartRate_result_calendar: true,
    averagePaceMode: false,

    autoLap: true,
    lapDistance: 1000,
    isHandLapCorrect: false,
    handLapCorrectDis: 400,
    noLapAfterHandPause: true,
    autoRestAfterLap: false,
    deviateRoute: true,
    deviateRouteDistance: 50,
    deviateRouteSecond: 45,
    /** The figure that each cell of the run screens shows, as an index into the cell's list. */
    LoopRuningData: {MID: 0, LEFT: 4, CENTER: 6, RIGHT: 7},

    autoPause_PLAN: true,
    autoResume_PLAN: true,
    m100timeList: true,
    currentGroup: true,
    nextGroup: true,
    recordeSplit: true,
    recordeSplitDistance: 100,

    heartRate_speak: false,
    heartRate_source: 'BLE',
    heartRate_percent: true,
    warnHR: {
      maxHR: {enable: false, value: '', message: '稳一稳'},
      minHR: {enable: false, value: '', message: '靠一靠'},
    },

    metronome: false,
    metronomeType: 1,
    metronomeFix: 180,
    metronomeMin: 180,
    metronomeMax: 180,
    metronomeStep: 10,
    metronomeAudio: 0,
    autoNextAudio: false,
    nextAudioStep: 10,

    setMyPace: false,
    myPaceData: defaultMyPaceData,
    paceDataMarathon: DEFAULT_paceDataMarathon,
    paceZone: DEFAULT_PACE_ZONE,
    fartlet_min_group: 3,
    farlet_slow_seccond: 10,

    planTabShowCalendar: false,
    plan_isOnlyShowFutru: true,
    calendar_week: true,
    /** 1 is Monday. */
    firstDayOfWeek: 1,
    base_font_size: 10,
    clearClipboard: true,
  }) satisfies Partial<Config>;

export type StartDefaults = Pick<Config, keyof ReturnType<typeof startDefaults>>;
/** The settings as an older version may have left them. */
export type StoredConfig = Omit<Config, keyof StartDefaults> & Partial<StartDefaults>;

/** What every start sets, whatever was stored. */
export const forcedSettings = {
  versionNo: 6.08,
  timeMode: false,
  amapLocation: 0,
  /** Milliseconds and metres between two fixes. */
  locationInterval: 1000,
  distanceFilter: 1,
  checkGpsMaxSpeed: true,
  waitingGPS: false,
  showRealtimePace: true,
  metronomeBg: true,
} satisfies Partial<Config>;

/** The settings of a new installation. */
export const installedConfig = (isIOS: boolean, windowWidth: number): Config => ({
  ...startDefaults(isIOS),
  ...forcedSettings,

  deviceId_init: '',
  deviceId_upload: '',
  nickName: '',
  isAdmin: false,
  isStridon: false,
  isMorvel: false,
  objectId_shoe: '',

  gpsMaxSpeed: 30,
  speak: true,
  vibrate: true,

  m100: windowWidth > 320,
  m200: false,
  m400: windowWidth > 320,

  heartRate_running: false,
  heartRate_result: true,
  heartRate_speak: true,
  maxHR: '190',
  restHR: '50',
  zone: garmin935Zone.map((zone, index) => ({
    ...zone,
    from_bpm: ['184', '175', '169', '155', '50'][index],
    to_bpm: ['190', '183', '174', '168', '154'][index],
  })),
  warnHR: {
    maxHR: {enable: false, value: '180', message: '太快了'},
    minHR: {enable: false, value: '130', message: '加油'},
    interval: 10,
  },

  /** Hours and minutes as digits: 2:55. */
  myFinishTime: '255',

  saveToolData: true,
  daysMatter: '',
  isBig_DayMatter: true,
  isDay_DayMatter: true,

  // Nothing reads these; older versions of the app expect them.
  Base_FontSize: 10,
  checkUpdate: true,
  preciseDistance: false,
  onlyResultTotal: false,
  helpURL: '',
  deviceId_2017: '',
  deviceId_download: '',
});
