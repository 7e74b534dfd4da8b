import type {DayMatter, TrackRaceRecord} from '@/types/races';
import type {ProcessRecord} from '@/types/run';

/** A screen that opens by itself with the tools. */
export type FirstScreen = {name: string; params: object};

const RACE = [
  'day',
  'raceName',
  'distance',
  'lapDistance',
  'lapCount',
  'remainder',
  'athletList',
] as const satisfies (keyof TrackRaceRecord)[];

/** The recorder of a race on the track that the app was closed in the middle of. */
export function interruptedRace({kbn, state, props}: ProcessRecord): FirstScreen | undefined {
  if (kbn !== 'trackRace') return undefined;
  const race = (props ?? {}) as Partial<TrackRaceRecord>;
  return {
    name: 'TrackRaceRecoder_Run',
    params: {kbn: 'restore', backupState: state, ...Object.fromEntries(RACE.map(key => [key, race[key]]))},
  };
}

/** The countdown day that the user wants to see first, until it is over. */
export function firstDay(
  days: readonly DayMatter[],
  chosen: number | string | null,
  today: string,
): FirstScreen | undefined {
  const day = days[Number.parseInt(String(chosen), 10)];
  return day?.isDefault && day.date >= today ? {name: 'DaysMatter_Detail', params: {data: day}} : undefined;
}
