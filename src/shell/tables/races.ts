import type {
  DayMatter,
  OfficialRace,
  RaceCheckCategory,
  RaceCheckItem,
  TrackAthlete,
  TrackLap,
  TrackRaceRecord,
} from '@/types/races';
import {day, flag, id, key, line, list, needed, number, or, record, text} from '../shapes';

const picture = record({uri: needed(text)});

export const countdownDay = record<DayMatter>({
  name: or(text, ''),
  date: needed(text),
  time: text,
  fontColor: text,
  avatarSource: value => (value === '' ? '' : picture(value)),
  isDefault: flag,
});

/** A race of the calendar as the phone keeps it. */
export const officialRace = record<OfficialRace>({
  objectId: id,
  raceNo: key,
  year: or(number, 0),
  name: or(line, ''),
  fullName: or(line, ''),
  day: needed(day),
  fireTime: line,
  size: line,
  entryPeriod: line,
  webUrl: line,
  logoURL: line,
  confirm: flag,
  publish: flag,
  isCancel: flag,
  canBaike: flag,
});

export const checkCategory = record<RaceCheckCategory>({
  categoryName: or(text, ''),
  categoryKey: or(number, 0),
  edit: flag,
  open: flag,
  itemList: needed(
    list(
      record<RaceCheckItem>({
        itemName: or(text, ''),
        itemKey: or(number, 0),
        edit: flag,
        checked: flag,
      }),
    ),
  ),
});

export const trackRace = record<TrackRaceRecord>({
  day: needed(day),
  raceName: or(text, ''),
  distance: or(number, 0),
  lapDistance: or(number, 0),
  lapCount: or(number, 0),
  remainder: or(number, 0),
  fireTime: or(text, ''),
  fireTimeMillisecond: needed(number),
  stopTime: or(text, ''),
  athletList: needed(
    list(
      record<TrackAthlete>({
        bibNo: or(text, ''),
        name: or(text, ''),
        totalSecond: or(number, 0),
        totalDistance: or(number, 0),
        averagePace: or(text, ''),
        lapList: needed(
          list(
            record<TrackLap>({
              lapNo: or(number, 0),
              realRunLap: or(number, 0),
              totalSecond: or(number, 0),
              lapSecond: or(number, 0),
              lapTime: or(text, ''),
              lapPace: or(text, ''),
            }),
          ),
        ),
        curLapNo: or(number, 0),
        preTotalSecond: or(number, 0),
      }),
    ),
  ),
  objectId: id,
  deviceId: id,
});
