import {trackRaces} from '@/records/lists';
import type {SaveCode} from '@/shell/LocalStore';
import type {TrackRaceRecord} from '@/types/races';

/* What changes in the list of track races, the newest first. A race is named by its gun, wherever it stands by now. */

type Gun = TrackRaceRecord['fireTimeMillisecond'];

/** Puts a finished race first. One that is there already isn't added twice. */
export const addRace = (race: TrackRaceRecord): Promise<SaveCode> =>
  trackRaces.change(races => (has(races, race) ? [...races] : [race, ...races]));

export const has = (races: readonly TrackRaceRecord[], {fireTimeMillisecond}: TrackRaceRecord) =>
  races.some(race => race.fireTimeMillisecond === fireTimeMillisecond);

export const changeRace = (gun: Gun, changes: Partial<TrackRaceRecord>): Promise<SaveCode> =>
  trackRaces.change(races =>
    races.map(race => (race.fireTimeMillisecond === gun ? {...race, ...changes} : race)),
  );

export const removeRace = (gun: Gun): Promise<SaveCode> =>
  trackRaces.change(races => races.filter(race => race.fireTimeMillisecond !== gun));

/** A race out of the cloud stands behind those of later days and of its own. */
export const insertRace = (race: TrackRaceRecord): Promise<SaveCode> =>
  trackRaces.change(races => {
    if (has(races, race)) return [...races];
    const place = races.findLastIndex(({day}) => day >= race.day) + 1;
    return [...races.slice(0, place), race, ...races.slice(place)];
  });
