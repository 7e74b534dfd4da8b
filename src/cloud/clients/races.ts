import {getSysDate} from '@/shell/CommonUtil';
import {isRecord, type Kind, list} from '@/shell/shapes';
import {officialRace} from '@/shell/tables/races';
import type {OfficialRace} from '@/types/races';
import {type Answer, type Failure, hasFailed, map, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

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

const FULL_PAGE = 100;

/** The Bmob cloud has other names for start time and address. */
const race: Kind<OfficialRace | undefined> = value => {
  if (!isRecord(value)) return undefined;
  const {time, url, ...others} = value;
  return officialRace({...others, ...(time ? {fireTime: time} : {}), ...(url ? {webUrl: url} : {})});
};
const raceList = list(race);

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
  const readPage = async (from: object) => {
    const where = {confirm: true, ...from};
    const answer = await bmob.find('marathon', {order: 'day,-publish,isCancel,fullName', where});
    return map(answer, rows => ({races: raceList(rows) ?? [], isFull: rows.length >= FULL_PAGE}));
  };

  /** The page after `races` begins with the last day again. */
  async function readOn(races: OfficialRace[], isFull: boolean): Promise<RaceList> {
    const last = races.at(-1);
    if (!isFull || !last) return {races};
    const next = await readPage({day: {$gte: last.day}});
    if (hasFailed(next)) return {races, failure: next};
    const known = new Set(races.map(keyOf));
    if (next.is !== 'found') return {races};
    const more = next.value.races.filter(race => !known.has(keyOf(race)) && known.add(keyOf(race)));
    return more.length === 0 ? {races} : readOn([...races, ...more], next.value.isFull);
  }

  return {
    async GetMarathonRaceList(fromDay) {
      const year = Number(getSysDate().slice(0, 4));
      const first = await readPage(fromDay ? {day: {$gte: fromDay}} : {year: {$gte: year}});
      if (first.is !== 'found') return first;
      return {is: 'found', value: await readOn(first.value.races, first.value.isFull)};
    },
    addRace: race => bmob.create('marathon', toRecord(race)),
    updateRace: race => bmob.change('marathon', race.objectId ?? '', toRecord(race)),
    deleteRace: ({objectId = ''}) => bmob.remove('marathon', objectId),
  };
}

const keyOf = ({fullName, day}: OfficialRace) => `${day} ${fullName}`;

export function ownRaces(server: OwnServer): RaceCalendarClient {
  const toRecord = (race: OfficialRace) => ({
    ...writable(race),
    fireTime: race.fireTime ?? '',
    webUrl: race.webUrl ?? '',
  });
  return {
    async GetMarathonRaceList() {
      const today = getSysDate();
      const answer = await server.get('/getRaceList', {year: today.slice(0, 4), fromDay: today});
      return map(readAs(answer, raceList), races => ({races}));
    },
    addRace: race => server.post('/addRace', toRecord(race)),
    updateRace: race => server.post('/updateRace', {...toRecord(race), raceNo: race.raceNo}),
    deleteRace: ({raceNo = ''}) => server.get('/deleteRace', {raceNo}),
  };
}
