import {fits} from '@/records/formats/shapes';
import type {EventTeam, EventVenue} from '@/types/catalog';
import {type Answer, check, firstOf, map} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {flags, lines, pages, readJson} from '../shapes';

/** What the makers tell every installation of one system: versions, addresses, and when lists have changed. */
export type AppRecord = {
  VersionNo: string;
  download: string;
  updateStr: string;
  helpURL?: string;
  thanks?: string;
  canQR?: boolean;
  canPay?: boolean;
  canCheckVersion?: boolean;
  /** Stamps of the last change: group events, race calendar, tabs of the plan catalogue. */
  vipPlanDate?: string;
  raceUpdateDate?: string;
  zizTabUpdateDate?: string;
  stridonDispFrom?: string;
  stridonDispTo?: string;
  locationList?: EventVenue[];
  teamList?: EventTeam[];
};

export type AppClient = {
  /** The record of a system, "android" or "ios". */
  GetVersion(os: string): Promise<Answer<AppRecord>>;
};

type Raw = Omit<AppRecord, 'VersionNo' | 'download' | 'updateStr' | 'locationList' | 'teamList'> & {
  version?: string | number;
  download?: string;
  updateStr?: string;
  locationList?: unknown;
  teamList?: unknown;
};

const isRaw = (value: unknown): value is Raw =>
  fits(value, {
    ...lines('download', 'helpURL', 'vipPlanDate', 'raceUpdateDate', 'zizTabUpdateDate'),
    ...lines('stridonDispFrom', 'stridonDispTo'),
    ...pages('updateStr', 'thanks'),
    ...flags('canQR', 'canPay', 'canCheckVersion'),
  });

const isVenues = (value: unknown): value is EventVenue[] => fits(value, [lines('name', 'comment')]);
const isTeams = (value: unknown): value is EventTeam[] => fits(value, [lines('teamName')]);

/** A list that can't be read is left out; the rest of the record counts all the same. */
function readList<List>(value: unknown, isValid: (value: unknown) => value is List): List | undefined {
  const list = readJson(value);
  return isValid(list) ? list : undefined;
}

const toAppRecord = (raw: Raw): AppRecord => ({
  VersionNo: String(raw.version ?? ''),
  download: raw.download ?? '',
  updateStr: (raw.updateStr ?? '').replaceAll('br', '\n'),
  helpURL: raw.helpURL,
  thanks: raw.thanks,
  canQR: raw.canQR,
  canPay: raw.canPay,
  canCheckVersion: raw.canCheckVersion,
  vipPlanDate: raw.vipPlanDate,
  raceUpdateDate: raw.raceUpdateDate,
  zizTabUpdateDate: raw.zizTabUpdateDate,
  stridonDispFrom: raw.stridonDispFrom,
  stridonDispTo: raw.stridonDispTo,
  locationList: readList(raw.locationList, isVenues),
  teamList: readList(raw.teamList, isTeams),
});

export const bmobApp = (bmob: Bmob): AppClient => ({
  GetVersion: async os => map(check(firstOf(await bmob.find('app', {where: {os}})), isRaw), toAppRecord),
});

export const ownApp = (server: OwnServer): AppClient => ({
  GetVersion: async os => map(check(firstOf(await server.get('/getAppInfo', {os})), isRaw), toAppRecord),
});
