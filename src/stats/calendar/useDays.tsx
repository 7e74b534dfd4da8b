/*
 * Joins the stored sports and countdown days into marks for a date, and decides what a touch on a
 * day does. A day to come leads to its countdown, a day with runs to the first of them, and any
 * other day opens the popup, whose answer is stored.
 */
import {useNavigation} from '@react-navigation/native';
import {useCallback, useMemo, useState} from 'react';
import {countdownDays, otherSports} from '@/records/lists';
import {getOtherKind, setOtherKind} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {useStoredList} from '@/shell/storedList';
import {useToday} from '@/shell/useToday';
import type {DayMatter} from '@/types/races';
import type {CrossTrainingDay} from '@/types/run';
import type {StatsDay} from '../sums';
import {SelectSportsPopup} from './SelectSportsPopup';

/** What a calendar knows of a day besides its runs. */
export type DayMarks = {isPast: boolean; sport: CrossTrainingDay | null; countdown?: DayMatter};

/** What stands on the days of a calendar, and where a touch leads; `popup` belongs on the screen. */
export function useDays() {
  const navigation = useNavigation();
  const {rows: sports} = useStoredList(otherSports);
  const {rows: countdown} = useStoredList(countdownDays);
  const [picked, setPicked] = useState('');
  // Kept apart from the picked date, so that closing only hides the popup and leaves it mounted.
  const [isPicking, setIsPicking] = useState(false);
  const today = useToday();

  const marksOf = useMemo(() => {
    // In a Map the last entry for a key wins; reversing makes it the first countdown in the list
    // when several share a date.
    const countdownOf = new Map([...countdown].reverse().map(day => [day.date, day]));
    return (date: string): DayMarks => ({
      isPast: date <= today,
      sport: getOtherKind(sports, date),
      countdown: countdownOf.get(date),
    });
  }, [sports, countdown, today]);

  const onDayPress = useCallback(
    ({dateL, keys}: StatsDay, countdown?: DayMatter) => {
      // Dates as "YYYY-MM-DD" sort as text just as they do in time.
      if (dateL > getSysDate()) {
        if (countdown) navigation.navigate('DaysMatter_Detail', {data: countdown});
      } else if (keys.length > 0) {
        navigation.navigate('LoadDetail', {key: keys[0], keys, keyIdx: 0});
      } else {
        setPicked(dateL);
        setIsPicking(true);
      }
    },
    [navigation],
  );

  const popup = picked && (
    <SelectSportsPopup
      key={picked}
      visible={isPicking}
      date={picked}
      selectedDayOtherKind={getOtherKind(sports, picked)}
      callbackSelectSport={(date, kind, time) => {
        setIsPicking(false);
        // Not awaited: the popup is hidden without waiting for the storing.
        void setOtherKind(GlobalState.otherKindList, date, kind, time);
      }}
      onTouchOutside={() => setIsPicking(false)}
    />
  );
  return {marksOf, onDayPress, popup};
}

export type Days = ReturnType<typeof useDays>;
