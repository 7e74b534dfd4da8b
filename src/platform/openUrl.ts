import {Linking} from 'react-native';
import {showMessage} from './message';

/** Opens a place or the like in another app; without that app nothing happens. */
export const openInApp = (link: string): Promise<void> =>
  Linking.openURL(link).then(
    () => {},
    () => {},
  );

/** Opens a page outside the app and tells the user when that fails. Links come from others: only pages open. */
export async function openUrl(address: string): Promise<void> {
  try {
    if (/^https?:/i.test(address) && (await Linking.canOpenURL(address))) await Linking.openURL(address);
    else showMessage(`Can't handle url: ${address}`, undefined, '提示');
  } catch (error) {
    showMessage(`An error occurred: ${error}`, undefined, '提示');
  }
}
