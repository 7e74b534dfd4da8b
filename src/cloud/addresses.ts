import {standInAddress} from '@/platform/standIn';
import {BMOB_DOMAIN, MY_DOMAIN, SERVER_BMOB_AT_START, YJX_DOMAIN} from '@/shell/Constants';

/** What is sent and read concerns one person: it travels encrypted, or doesn't leave the machine. */
export const isSafeAddress = (address: string) =>
  address.startsWith('https://') || (standInAddress !== '' && address.startsWith(standInAddress));

/** Without an address there is no cloud, and what needs one isn't offered. */
export const hasCloud = isSafeAddress(SERVER_BMOB_AT_START ? BMOB_DOMAIN : MY_DOMAIN);

/** The same for the platform that watches send their activities to. */
export const hasWatchPlatform = isSafeAddress(YJX_DOMAIN);
