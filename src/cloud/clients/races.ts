/*
 * Reads, adds, changes and deletes races through the Bmob cloud or the own server, with one set of
 * calls for both. Records that come in pass through race, which settles on the names fireTime and
 * webUrl. Records that go out are cut to the writable fields and then get the two names that their
 * back end uses. Bmob finds a race by objectId, the own server by raceNo.
 */
import {getSysDate} from '@/shell/CommonUtil';
import {isRecord, type Kind, list} from '@/shell/shapes';
import {officialRace} from '@/shell/tables/races';
import type {OfficialRace} from '@/types/races';
import {type Answer, type Failure, found, map, readAs} from '../answer';
import type {Bmob} from '../bmob';
import {type OwnServer, written} from '../ownServer';

/** The races as far as they came; `failure` tells why the rest is missing. */
export type RaceList = {races: OfficialRace[]; failure?: Failure};

/** The race calendar: everybody reads it, administrators write it. */
export type RaceCalendarClient = {
  GetMarathonRaceList(fromDay: string): Promise<Answer<RaceList>>;
  addRace(race: OfficialRace): Promise<Answer<unknown>>;
  /** The race names its record. */
  updateRace(race: OfficialRace): Promise<Answer<unknown>>;
  deleteRace(race: OfficialRace): Promise<Answer<unknown>>;
};

/** The Bmob cloud has other names for start time and address. */
const race: Kind<OfficialRace | undefined> = value => {
  if (!isRecord(value)) return undefined;
  const {time, url, ...others} = value;
  // A record without time or url keeps a fireTime or webUrl of its own, because the spread then
  // adds nothing.
  return officialRace({...others, ...(time ? {fireTime: time} : {}), ...(url ? {webUrl: url} : {})});
};
const raceList = list(race);

/**
 * Picks fields by name, so the ids, fireTime and webUrl stay out; toRecord adds the last two under
 * the right names.
 */
const writable = ({year, name, fullName, day, size, entryPeriod, logoURL, ...race}: OfficialRace) => {
  const {confirm, publish, isCancel} = race;
  return {year, name, fullName, day, size, entryPeriod, logoURL, confirm, publish, isCancel};
};

export function bmobRaces(bmob: Bmob): RaceCalendarClient {
  const toRecord = (race: OfficialRace) => ({
    ...writable(race),
    time: race.fireTime ?? '',
    url: race.webUrl ?? '',
  });
  return {
    async GetMarathonRaceList(fromDay) {
      const year = Number(getSysDate().slice(0, 4));
      // The year counts only when fromDay is empty: in 2024 it takes races of 2024 and later.
      const where = {confirm: true, ...(fromDay ? {day: {$gte: fromDay}} : {year: {$gte: year}})};
      const order = 'day,-publish,isCancel,fullName';
      const {rows, failure} = await bmob.findPages('marathon', {order, where});
      // Rows that came before a failure are kept and answered along with it; the failure stands
      // alone only when there are none.
      return failure && rows.length === 0 ? failure : found({races: raceList(rows) ?? [], failure});
    },
    addRace: race => bmob.create('marathon', toRecord(race)),
    updateRace: race => bmob.change('marathon', race.objectId ?? '', toRecord(race)),
    deleteRace: ({objectId = ''}) => bmob.remove('marathon', objectId),
  };
}

export function ownRaces(server: OwnServer): RaceCalendarClient {
  const toRecord = (race: OfficialRace) => ({
    ...writable(race),
    fireTime: race.fireTime ?? '',
    webUrl: race.webUrl ?? '',
  });
  return {
    async GetMarathonRaceList() {
      const today = getSysDate();
      const answer = await server.getList('/getRaceList', {year: today.slice(0, 4), fromDay: today});
      return map(readAs(answer, raceList), races => ({races}));
    },
    addRace: race => server.change('/addRace', {}, toRecord(race)),
    updateRace: ({raceNo = '', ...race}) => server.change('/updateRace', {raceNo}, toRecord(race)),
    deleteRace: async ({raceNo = ''}) => readAs(await server.get('/deleteRace', {raceNo}), written),
  };
}
