import {isEmpty, numberFromZero, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {AppEvent} from '@/shell/events';
import type {Config} from '@/types/config';
import {type FormValues, formDefaults} from './defaults';

const KEYS = Object.keys(formDefaults) as (keyof FormValues)[];

/** What stored settings say about the form's own keys. Counters and the like stay what they are in memory. */
export const ofForm = (stored: Partial<Config>): Partial<FormValues> =>
  Object.fromEntries(KEYS.filter(key => !isEmpty(stored[key])).map(key => [key, stored[key]]));

const SMOOTHER = ['RDP_EPSLION', 'RDP_CLEAR_BUFFER_LEN', 'RDP_CLEAR_BUFFER_DIS'] as const;
const WHOLE = [
  'locationInterval',
  'distanceFilter',
  'gpsMaxSpeed',
  'lapDistance',
  'handLapCorrectDis',
] as const;

/** The form as it opens. */
export function toValues(config: Partial<Config>): FormValues {
  const values: FormValues = {
    ...formDefaults,
    language: '北京',
    interpolation: 'catmullRom',
    ...ofForm(config),
  };
  if (values.interpolation !== 'linear') values.interpolation = 'catmullRom';
  values.amapLocation = Number(values.amapLocation);
  for (const key of SMOOTHER) values[key] = numberFromZero(values[key]) ?? formDefaults[key];
  return values;
}

/** The form as it is stored. */
export function toSettings(values: FormValues): FormValues {
  const settings = {...values, amapLocation: Number(values.amapLocation)};
  for (const key of WHOLE) settings[key] = parseWholeNumber(values[key]);
  return settings;
}

const isChanged = (before: Partial<Config>, after: FormValues, ...keys: (keyof FormValues)[]) =>
  keys.some(key => String(before[key]) !== String(after[key]));

/** Whom a change concerns beyond those who follow the settings, with the reason. */
export function eventsOf(before: Partial<Config>, after: FormValues) {
  const events: [event: Extract<AppEvent, 'REFRESH_RUN_RESULT_LIST' | 'REFRESH_CHART'>, reason: string][] =
    [];
  if (isChanged(before, after, 'heartRate_result')) {
    events.push(['REFRESH_RUN_RESULT_LIST', 'set heartRate_result']);
  }
  if (isChanged(before, after, 'heartRate_result_calendar', 'calendar_week', 'firstDayOfWeek')) {
    events.push(['REFRESH_CHART', 'set calendar']);
  }
  if (isChanged(before, after, 'interpolation')) events.push(['REFRESH_CHART', 'set interpolation']);
  return events;
}
