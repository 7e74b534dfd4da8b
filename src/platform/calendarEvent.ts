import {Platform} from 'react-native';
import {askPermission} from './permissions';

/** Offers a moment to the phone's calendar, in the calendar's own dialog; what becomes of it is the user's. */
export async function offerEvent(title: string, at: Date): Promise<void> {
  try {
    // Newer iPhones and all Androids let every app open that dialog.
    const isOld = Platform.OS === 'ios' && Number.parseInt(String(Platform.Version), 10) < 17;
    if (isOld && (await askPermission('calendar')) !== 'granted') return;
    const {createEventInCalendarAsync} = await import('expo-calendar/legacy');
    await createEventInCalendarAsync({title, startDate: at, endDate: at});
  } catch (error) {
    console.error(error);
  }
}
