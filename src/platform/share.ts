import {shareAsync} from 'expo-sharing';
import {AppState, Share} from 'react-native';
import {addressOf} from './fileAddress';
import {nextReturn} from './nextReturn';
import {isIOS} from './system';

/**
 * Shows the system's share sheet; throws when it can't. Android never tells of a dismissal, and closes the sheet
 * before the other app has read the file: leave it in the cache folder.
 */
export async function shareFile(path: string, title: string): Promise<'shared' | 'dismissed'> {
  // In the background an iPhone shows no sheet, and never answers.
  if (AppState.currentState === 'background') await nextReturn();
  if (!isIOS) {
    await shareAsync(addressOf(path), {dialogTitle: title});
    return 'shared';
  }
  const {action} = await Share.share({url: addressOf(path), title});
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
}
