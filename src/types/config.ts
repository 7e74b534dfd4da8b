import type {HeartRateAlert, HeartRateZone} from './heartRate';
import type {PaceGroup, PaceZone} from './plan';

/** A number that the user picked or typed is kept as text. */
type Chosen = number | string;

/** The settings: one record, saved whole after every change. What each key does stands with its default. */
export type Config = {
  versionNo?: number;
  /** Key of the results list; every rebuild moves it on. */
  storage_key_all_run?: string;
  storage_key_no?: number;
  isImporting?: boolean;

  deviceId_init: string;
  deviceId_upload: string;
  nickName: string;
  isAdmin: boolean;
  isStridon: boolean;
  isMorvel: boolean;
  /** The runner's sex; a man unless it says otherwise. */
  isMan?: boolean;
  /** The runner's picture as members see it: a small JPEG as Base64. */
  avatar?: string;
  objectId_shoe: string;
  /** The shoe backup whose shoes this phone has; another one is taken in before it is replaced. */
  knownShoeBackup?: string;
  /** The shoes couldn't be backed up; they go with the next runs. */
  hasUnsentShoes?: boolean;
  iUnique: number;
  firtTimeOpen: boolean;
  Default_Track_List: boolean;
  Default_Plan_List: boolean;
  helpURL: string;
  deviceId_2017: string;
  deviceId_download: string;
  checkUpdate: boolean;

  isMapBox: boolean;
  amapLocation: number;
  locationInterval: number;
  distanceFilter: number;
  checkGpsMaxSpeed: boolean;
  gpsMaxSpeed: number;
  waitingGPS: boolean;
  gpsDistanceAccuracy: number;
  debugGPS: boolean;
  preciseDistance: boolean;
  isRDP: boolean;
  RDP_EPSLION?: Chosen;
  RDP_CLEAR_BUFFER_LEN?: Chosen;
  RDP_CLEAR_BUFFER_DIS?: Chosen;
  AUTO_PAUSE_MS: number;

  speak: boolean;
  language: '北京' | '台湾' | '香港';
  speakRate: number;
  vibrate: boolean;
  countDown: Chosen;
  speakInterval: Chosen;
  speakDistance: Chosen;

  timeMode: boolean;
  m100: boolean;
  m200: boolean;
  m400: boolean;
  clearClipboard: boolean;
  time2DisText?: string;
  exceptDis?: string;
  remainder?: 'CEIL' | 'ROUND' | 'TRUNC' | 'NONE';

  heartRate_running: boolean;
  heartRate_percent: boolean;
  heartRate_speak: boolean;
  heartRate_source: 'BLE' | 'HEALTH';
  maxHR: string;
  restHR: string;
  zone: HeartRateZone[];
  warnHR: {maxHR: HeartRateAlert; minHR: HeartRateAlert; interval?: number};

  autoPause_PLAN: boolean;
  autoResume_PLAN: boolean;
  autoStop_PLAN?: boolean;
  /** A race locks its screen after each kilometre sign; absent until somebody switched. */
  raceAutoLock?: boolean;
  /** The target of a race counts from the gun, unless this is false. */
  isGunTime?: boolean;
  m100timeList: boolean;
  currentGroup: boolean;
  nextGroup: boolean;
  showRealtimePace: boolean;
  recordeSplit: boolean;
  recordeSplitDistance: number;

  autoLap: boolean;
  lapDistance: number;
  autoRestAfterLap: boolean;
  noLapAfterHandPause: boolean;
  autoPause_NOPLAN: boolean;
  isHandLapCorrect: boolean;
  handLapCorrectDis: number;
  deviateRoute: boolean;
  deviateRouteDistance: Chosen;
  deviateRouteSecond: Chosen;
  LoopRuningData: {MID: number; LEFT: number; CENTER: number; RIGHT: number};

  metronome: boolean;
  metronomeBg: boolean;
  metronomeType: 1 | 2;
  metronomeFix: number;
  metronomeMin: number;
  metronomeMax: number;
  metronomeStep: number;
  metronomeAudio: number;
  autoNextAudio: boolean;
  nextAudioStep: number;
  /** The metronome's sounds as the user marked them; absent until then. */
  allAudios?: MetronomeSound[];

  result_5k: boolean;
  result_group: boolean;
  result_rest: boolean;
  result_half: boolean;
  result_full: boolean;
  heartRate_result: boolean;
  heartRate_result_calendar: boolean;
  interpolation: 'catmullRom' | 'linear';
  pace_chart_x_dis: boolean;
  labelPlan: boolean;
  labelReal: boolean;
  fiveKFlg: boolean;
  /** Splits of a lap in seconds, not as paces; absent until somebody switched. */
  secFlg?: boolean;
  /** Values on the lines of the cadence chart; absent until somebody switched. */
  labelCadence?: boolean;
  labelStepLength?: boolean;
  elevation: boolean;
  fast_time: boolean;
  fast_time_error_range: boolean;
  fast_time_include_rest: boolean;
  vdot_time: boolean;
  cadence_result: boolean;
  pace_result_pie: boolean;
  heartRate_result_pie: boolean;
  averagePaceMode: boolean;
  brokenLine: boolean;
  onlyPlanTotal: boolean;
  onlyResultTotal: boolean;
  fartlet_min_group: Chosen;
  farlet_slow_seccond: Chosen;
  gpxOrignalLap: boolean;
  compressPolyline: boolean;
  compressHeartRate: boolean;

  setMyPace: boolean;
  myFinishTime: string;
  myPaceData: PaceGroup;
  paceDataMarathon: PaceGroup[];
  paceZone: PaceZone[];

  saveToolData: boolean;
  /** Metres of the free distance among personal bests and predictions; empty for none. */
  freeDis4PB?: number | string;
  /** Place of the countdown day that the app opens with; null or empty for none. */
  daysMatter: number | string | null;
  /** Countdown days that are over stay in the list; off until switched on. */
  showPast?: boolean;
  /** A new countdown day is offered to the phone's calendar; off until switched on. */
  canEvent?: boolean;
  /** The race calendar shows only races that are announced. */
  showPublish?: boolean;
  isBig_DayMatter: boolean;
  isDay_DayMatter: boolean;

  planTabShowCalendar: boolean;
  plan_isOnlyShowFutru: boolean;
  /** Calendars of the catalogue show what each day is called, and leave out what is over; on until switched off. */
  plan_isShowMemo?: boolean;
  plan_isOnlyShowFutrue?: boolean;
  calendar_week: boolean;
  firstDayOfWeek: number;
  base_font_size: Chosen;
  Base_FontSize: number;

  vipPlanDate?: string;
  raceUpdateDate?: string;
  zizTabUpdateDate?: string;
};

/** Marked sounds take turns while `autoNextAudio` is on. */
export type MetronomeSound = {checked: boolean; name: string; type: 'wav' | 'mp3'};

/** The link to a ZiRorEdedo account, with the rules that cut imported activities into laps. */
export type LinkSettings = {
  firstID: string;
  /** Day of the newest downloaded activity. */
  lastDate: string;
  /** Activities whose runs were deleted here: only the runner brings them back. */
  deletedIds?: (number | string)[];
  code: string;
  scope?: string;
  token: string;
  userInfo: Record<
    'height' | 'phone' | 'birthday' | 'user_id' | 'avatar' | 'name' | 'sex' | 'email' | 'weight' | 'location',
    string
  >;
  isLapStridon: boolean;
  isLapInterval: boolean;
  lapInterval: number;
  isLapSlowSpeed: boolean;
  /** "m:ss" per km, the same speed as `lapSlowSpeed`. */
  lapSlowPace: string;
  /** What was typed is kept as text. */
  lapSlowSpeed: number | string;
  lapSlowCount: number;
  isLapDistance: boolean;
  lapDistance: number | string;
  isLapOrignal: boolean;
  isAutoDownload: boolean;
  isMergeSameDay?: boolean;
  /** Fartlek by time and by distance: seconds and metres as texts, the loop's with commas between them. */
  isFartletSec?: boolean;
  fartletWarmUpSec?: string;
  fartletLoopSec?: string;
  fartletCoolDownSec?: string;
  isFartletDis?: boolean;
  fartletWarmUpDis?: string;
  fartletLoopDis?: string;
  fartletCoolDownDis?: string;
};
