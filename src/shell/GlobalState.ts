import {isIOS} from '@/platform/system';
import type {EventTeam, EventVenue, GenericPlan, PlanDocument} from '@/types/catalog';
import type {Config} from '@/types/config';
import type {BleDevice} from '@/types/heartRate';
import type {PlanDay} from '@/types/plan';
import type {DayMatter, OfficialRace} from '@/types/races';
import type {CrossTrainingYear, Shoe} from '@/types/run';
import type {PredictedTimes} from '@/types/tools';
import {color, palette, setFontSize} from '@/ui/theme';
import {getWindow} from '@/ui/window';
import {copyJson} from './CommonUtil/values';
import {HELP_URL} from './Constants';
import {paceData} from './presets/colorGroups';
import {ZiRorEdedo} from './presets/linkSettings';
import {DEFAULT_paceDataMarathon, defaultMyPaceData} from './presets/marathonGroups';
import {emptyPlanDocument} from './presets/planDocument';
import {installedConfig} from './presets/settings';
import {tabsData} from './presets/tabsData';
import {timeList} from './presets/timeList';
import {toolCase} from './presets/toolCase';
import {type ToolData, toolData} from './presets/toolData';
import {DEFAULT_PACE_ZONE, epsonZone, garmin935Zone, garminFenix3Zone} from './presets/zones';

/** What came with the cloud's record of the app; a field that the record lacks is unset. */
type AppRecordValues = {
  /** On iOS these show the pages with codes and tips, and the offer to update. */
  canQR?: boolean;
  canPay?: boolean;
  canCheckVersion?: boolean;
  helpURL?: string;
  thanks?: string;
  locationList?: EventVenue[];
  teamList?: EventTeam[];
  /** Stamps: what is older in `config` is downloaded again. */
  vipPlanDate?: string;
  raceUpdateDate?: string;
  zizTabUpdateDate?: string;
  /** The days on which pace-setters are asked whose plans they want to see. */
  stridonDispFrom?: string;
  stridonDispTo?: string;
};

type State = AppRecordValues & {
  /** Changed by `settings` only. */
  readonly config: Readonly<Config>;

  VersionNo: string;
  buildVersion: string;

  currentRouteName: string;
  canStopPreSpeak: boolean;
  preSpeakStr: string;
  preSpeakTime: number;
  /** The groups of the last run or edit by pace group. */
  defaultColorNameE: string;
  defaultMarathonName: string;
  speedRunResultDetail_status: string;
  raceResultDetail_status: string;
  raceResultDetail_fiveKFlg: boolean;
  /** Key of the next saved workout. */
  myPlanCount: number;
  dayList?: DayMatter[];

  storagePlanStr: string;
  storagePlanJson: PlanDocument;
  storageVipPlanStr: string;
  storageVipPlanJson: PlanDocument;
  storageMyPlanJson: GenericPlan[];
  storageMyWeekPlanJson: PlanDay[];
  storageMyShoeJson: Shoe[];
  otherKindList: CrossTrainingYear[];
  bleDeviceList: BleDevice[];
  officialRaceServerList: OfficialRace[];

  /** Changed by `toolInputs` and `predictedTimes` only. */
  readonly toolData: ToolData;
  timeList: PredictedTimes[];
};

// There is no window in unit tests.
const windowWidth = getWindow().width || 390;

const state: State = {
  config: copyJson(installedConfig(isIOS, windowWidth)),

  VersionNo: '',
  buildVersion: '',

  canQR: false,
  canPay: false,
  canCheckVersion: false,
  helpURL: HELP_URL,

  currentRouteName: '',
  canStopPreSpeak: false,
  preSpeakStr: '',
  preSpeakTime: 0,
  defaultColorNameE: '',
  defaultMarathonName: '',
  speedRunResultDetail_status: 'BOTH',
  raceResultDetail_status: 'BOTH',
  raceResultDetail_fiveKFlg: false,
  myPlanCount: 0,

  storagePlanStr: '',
  storagePlanJson: copyJson(emptyPlanDocument),
  storageVipPlanStr: '',
  storageVipPlanJson: copyJson(emptyPlanDocument),
  storageMyPlanJson: [],
  storageMyWeekPlanJson: [],
  storageMyShoeJson: [],
  otherKindList: [],
  bleDeviceList: [],
  officialRaceServerList: [],

  toolData: copyJson(toolData),
  timeList: copyJson(timeList),
};

const fixed = {
  /** Runs in the short list that the results tab reads first. */
  ShortResultCount: 30,
  /** The version written into run details. */
  DETAIL_DATA_VER: 4,
  /** Points of a heart-rate series on the screen; longer ones are packed. */
  MAX_HEART_RATE_DATA_COUNT: Math.min(1000, 1.5 * windowWidth),
  /** Values of `config.amapLocation`. */
  LOCATION: {ONLY_AMAP: 0, ONLY_BGLOC: 1, DOUBLE_AMAP: 2},
  /** First fixes that are dropped while `config.waitingGPS` is on. */
  GPS_READY_COUNT: 3,
  StatusBarHeight: 20,
  defaultBackgroundColor: palette.surface,

  paceData,
  DEFAULT_paceDataMarathon,
  defaultMyPaceData,
  garmin935Zone,
  epsonZone,
  garminFenix3Zone,
  DEFAULT_PACE_ZONE,
  color,
  toolCase,
  tabsData,
  ZiRorEdedo,
  defaultToolData: toolData,
  defaultTimeList: timeList,

  setFontSize,
};

/** The state of the running app, read and written by everybody. What must outlive it goes through `LocalStore`. */
export const GlobalState = Object.assign(state, fixed);
