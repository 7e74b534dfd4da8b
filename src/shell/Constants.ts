import {documentFolder} from '@/platform/files';
import {redirectPage, standInAddress} from '@/platform/standIn';
import {isIOS} from '@/platform/system';

/** Which cloud back end serves the app: true is the Bmob cloud, false the app's own server at `MY_DOMAIN`. */
export let SERVER_BMOB = process.env.EXPO_PUBLIC_SERVER_BMOB !== 'false';
/** The side that the app started with, which nearly everything keeps until the next start. */
export const SERVER_BMOB_AT_START = SERVER_BMOB;
/** Administrators can change sides until the app restarts. */
export function setServerBmob(bmob: boolean) {
  SERVER_BMOB = bmob;
}

// Lengths count the characters of JSON texts.
export const BMOB_MAX_LENGTH = 24_000;
/** Wherever the app tells the systems apart, the store refuses longer texts on all but iOS. */
export const STORAGE_MAX_LENGTH = 2_080_000;
export const SERVER_POLYLINE_MAX_LENGTH = 15_000;
export const LOCAL_POLYLINE_MAX_LENGTH = 2_000_000;

// Supplied with the build and described in .env.example; the app works without them.
export const BMOB_DOMAIN = process.env.EXPO_PUBLIC_BMOB_DOMAIN || standInAddress;
export const BMOB_APP_ID = process.env.EXPO_PUBLIC_BMOB_APP_ID ?? '';
export const BMOB_REST_KEY = process.env.EXPO_PUBLIC_BMOB_REST_KEY ?? '';
export const MY_DOMAIN = process.env.EXPO_PUBLIC_MY_DOMAIN || standInAddress;
export const API_KEY = process.env.EXPO_PUBLIC_API_KEY ?? '';
/** The open platform of the watch account. */
export const YJX_DOMAIN = process.env.EXPO_PUBLIC_YJX_DOMAIN || standInAddress;
export const YJX_CLIENT_ID = process.env.EXPO_PUBLIC_YJX_CLIENT_ID ?? '';
export const YJX_CLIENT_SECRET = process.env.EXPO_PUBLIC_YJX_CLIENT_SECRET ?? '';
export const YJX_REDIRECT_URL = process.env.EXPO_PUBLIC_YJX_REDIRECT_URL || redirectPage;
export const YJX_SITE = process.env.EXPO_PUBLIC_YJX_SITE ?? '';
export const WEATHER_URL = process.env.EXPO_PUBLIC_WEATHER_URL ?? '';
export const WEATHER_APP_ID = process.env.EXPO_PUBLIC_WEATHER_APP_ID ?? '';
export const WEATHER_APP_SECRET = process.env.EXPO_PUBLIC_WEATHER_APP_SECRET ?? '';
export const DOWNLOAD_2_URL = process.env.EXPO_PUBLIC_DOWNLOAD_2_URL ?? '';
export const DEVELOPER = process.env.EXPO_PUBLIC_DEVELOPER ?? '';
export const DEVELOPER_URL = process.env.EXPO_PUBLIC_DEVELOPER_URL ?? '';
export const DEVELOPER_NETWORK = process.env.EXPO_PUBLIC_DEVELOPER_NETWORK ?? '';
export const SUPPORTERS = process.env.EXPO_PUBLIC_SUPPORTERS ?? '';
export const APP_STORE_URL = process.env.EXPO_PUBLIC_APP_STORE_URL ?? '';
export const NETDISK_URL = process.env.EXPO_PUBLIC_NETDISK_URL ?? '';
export const WECHAT_URL = process.env.EXPO_PUBLIC_WECHAT_URL ?? '';
export const ALIPAY_URL = process.env.EXPO_PUBLIC_ALIPAY_URL ?? '';
export const ICP_NUMBER = process.env.EXPO_PUBLIC_ICP_NUMBER ?? '';
export const ICP_URL = process.env.EXPO_PUBLIC_ICP_URL ?? '';
export const STRIDON_DOMAIN = process.env.EXPO_PUBLIC_STRIDON_DOMAIN ?? '';
export const POLICY_URL = process.env.EXPO_PUBLIC_POLICY_URL ?? '';
export const HELP_URL = process.env.EXPO_PUBLIC_HELP_URL ?? '';
export const TTS_URL = process.env.EXPO_PUBLIC_TTS_URL ?? '';
export const VERSION_URL = process.env.EXPO_PUBLIC_VERSION_URL ?? '';
export const TENCENT_URL = process.env.EXPO_PUBLIC_TENCENT_URL ?? '';
/** Who may run the Boston Marathon, and which races count for it. */
export const BQ_QUALIFY_URL = process.env.EXPO_PUBLIC_BQ_QUALIFY_URL ?? '';
export const AIMS_DIRECTORY_URL = process.env.EXPO_PUBLIC_AIMS_DIRECTORY_URL ?? '';
/** The national athletics association's list of races. */
export const RACE_LIST_URL = process.env.EXPO_PUBLIC_RACE_LIST_URL ?? '';
/** An encyclopedia: its address, https and without a "/" at the end. */
export const BAIKE_URL = process.env.EXPO_PUBLIC_BAIKE_URL ?? '';
export const AMAP_WEB_KEY = process.env.EXPO_PUBLIC_AMAP_WEB_KEY ?? '';
export const AMAP_WEB_URL = process.env.EXPO_PUBLIC_AMAP_WEB_URL || 'https://restapi.amap.com';
/** Tells the time as {"currentTime": milliseconds}, by which sign-ups are judged. */
export const TIME_URL = process.env.EXPO_PUBLIC_TIME_URL || (standInAddress && `${standInAddress}/time`);
export const ADMIN_1_ID = process.env.EXPO_PUBLIC_ADMIN_1_ID ?? '';
export const ADMIN_2_ID = process.env.EXPO_PUBLIC_ADMIN_2_ID ?? '';

/** Where imports, exports and pictures lie: the app's own folder on every system. */
export const BATCH_IO_DIR = documentFolder;
/** Where iOS puts files that were opened with the app. */
export const GPX_DIR = `${BATCH_IO_DIR}/Inbox`;
export const BATCH_EXPORT_DIR = `${BATCH_IO_DIR}/export/`;
export const BATCH_IMPORT_DIR = `${BATCH_IO_DIR}/import/`;
export const SHOE_IMAGE_DIR = `${BATCH_IO_DIR}/shoeImage/`;

export const STRIDON_RUN_EXT = 'pace';
export const GPX_EXT = 'gpx';
export const TCX_EXT = 'tcx';
export const FIT_EXT = 'fit';
export const ZIP_EXT = 'zip';

/** Metres per second: a free run pauses itself below the first and goes on from the second. */
export const AUTO_PAUSE_SPEED = isIOS ? 0.5 : 0.3;
export const AUTO_RUN_SPEED = isIOS ? 1.2 : 0.5;
/** Seconds around a planned 100 m time within which it is spoken. */
export const M100_SPEAK_SEC = 0.7;
export const METRONOME_TYPE_FIX = 1;
export const METRONOME_TYPE_ACCEL = 2;

/** The live track's smoother: tolerance in metres, and the points and metres after which it hands its line out. */
export const RDP_EPSLION = 3.5;
export const RDP_CLEAR_BUFFER_LEN = 12;
export const RDP_CLEAR_BUFFER_DIS = 36;

/** The shortest lap, in metres and seconds, that the rules for imported laps accept. */
export const MIN_LAP_DIS = 20;
export const MIN_LAP_SEC = 10;

/** Metres from an event's venue within which a runner can check in. */
export const CHECK_IN_DISTANCE = 300;
/** Milliseconds, in spite of its name. */
export const CLOSE_ALERT_SECOND = 2000;

export const ZIZ_YELLOW = '#FFD700';
export const ZIZ_BLACK = '#4A4A4A';
export const ZIZ_PURPLE = '#912CEE';
export const ZIZ_BLUE = '#63B8FF';
export const ZIZ_GREEN = '#A2CD5A';
export const ZIZ_RED = '#CD4F39';

export {fontSize} from '@/ui/theme';
