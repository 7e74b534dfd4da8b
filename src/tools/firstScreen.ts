import type {DayMatter} from '@/types/races';
import type {ProcessRecord} from '@/types/run';

/** A screen that opens by itself with the tools. */
export type FirstScreen = {name: string; params: object};

/** The recorder of a race on the track that the app was closed in the middle of. It finds the race by itself. */
export const interruptedRace = ({kbn}: ProcessRecord): FirstScreen | undefined =>
  kbn === 'trackRace' ? {name: 'TrackRaceRecoder_Run', params: {}} : undefined;

/** The countdown day that the user wants to see first, until it is over. */
export function firstDay(
  days: readonly DayMatter[],
  chosen: number | string | null,
  today: string,
): FirstScreen | undefined {
  const day = days[Number.parseInt(String(chosen), 10)];
  return day?.isDefault && day.date >= today ? {name: 'DaysMatter_Detail', params: {data: day}} : undefined;
}
