import {askPermission} from '@/platform/permissions';
import {isIOS, windowAtStart} from '@/platform/system';

/** iPhones with a notch: screens leave some room at the bottom. */
export function isIphoneX2(): boolean {
  const {width, height} = windowAtStart;
  return isIOS && Math.min(width, height) >= 375 && Math.max(width, height) >= 812;
}

/**
 * Asks on Android for the location. The answer is always true: what needs the location says itself when it doesn't
 * get it.
 */
export async function hasAndroidPermission(): Promise<true> {
  if (!isIOS) await askPermission('location');
  return true;
}
