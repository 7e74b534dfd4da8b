import {fits} from '@/records/formats/shapes';
import {getSysDate} from '@/shell/CommonUtil';
import type {OfficialRace} from '@/types/races';
import {type Answer, check, type Failure, hasFailed, map} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {flags, isNumber, lines} from '../shapes';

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

const FIELDS = {
  ...lines('objectId', 'name', 'fullName', 'day', 'fireTime', 'time', 'size', 'entryPeriod'),
  ...lines('webUrl', 'url', 'logoURL'),
  ...flags('confirm', 'publish', 'isCancel', 'canBaike'),
  year: isNumber,
};
type Raw = OfficialRace & {time?: string; url?: string};
const areRaces = (value: unknown): value is Raw[] =>
  fits(value, [FIELDS]) && Array.isArray(value) && value.every(({day}) => typeof day === 'string');

const writable = ({year, name, fullName, day, size, entryPeriod, logoURL, ...race}: OfficialRace) => {
  const {confirm, publish, isCancel} = race;
  return {year, name, fullName, day, size, entryPeriod, logoURL, confirm, publish, isCancel};
};

const toRace = ({time, url, ...race}: Raw): OfficialRace => ({
  ...race,
  ...(time && {fireTime: time}),
  ...(url && {webUrl: url}),
});

export function bmobRaces(bmob: Bmob): RaceCalendarClient {
  const toRecord = (race: OfficialRace) => ({
    ...writable(race),
    time: race.fireTime ?? '',
    url: race.webUrl ?? '',
  });
  const readPage = async (from: object) => {
    const where = {confirm: true, ...from};
    return check(await bmob.find('marathon', {order: 'day,-publish,isCancel,fullName', where}), areRaces);
  };

  /** The page after `races` begins with the last day again. */
  async function readOn(races: Raw[], page: Raw[]): Promise<RaceList> {
    const last = page.at(-1);
    if (page.length < FULL_PAGE || !last) return {races: races.map(toRace)};
    const next = await readPage({day: {$gte: last.day}});
    if (hasFailed(next)) return {races: races.map(toRace), failure: next};
    const known = new Set(races.map(keyOf));
    const found = next.is === 'found' ? next.value : [];
    const more = found.filter(race => !known.has(keyOf(race)) && known.add(keyOf(race)));
    return more.length === 0 ? {races: races.map(toRace)} : readOn([...races, ...more], found);
  }

  return {
    async GetMarathonRaceList(fromDay) {
      const year = Number(getSysDate().slice(0, 4));
      const first = await readPage(fromDay ? {day: {$gte: fromDay}} : {year: {$gte: year}});
      if (first.is !== 'found') return first;
      return {is: 'found', value: await readOn(first.value, first.value)};
    },
    addRace: race => bmob.create('marathon', toRecord(race)),
    updateRace: race => bmob.change('marathon', race.objectId ?? '', toRecord(race)),
    deleteRace: ({objectId = ''}) => bmob.remove('marathon', objectId),
  };
}

const keyOf = ({fullName, day}: Raw) => `${day} ${fullName}`;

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
      return map(check(answer, areRaces), races => ({races}));
    },
    addRace: race => server.post('/addRace', toRecord(race)),
    updateRace: race => server.post('/updateRace', {...toRecord(race), raceNo: race.raceNo}),
    deleteRace: ({raceNo = ''}) => server.get('/deleteRace', {raceNo}),
  };
}
