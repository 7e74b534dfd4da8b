import {flag, inJson, line, list, or, page, type Read, record} from '@/shell/shapes';
import {teams, venue} from '@/shell/tables/catalog';
import type {EventTeam, EventVenue} from '@/types/catalog';
import {type Answer, firstOf, map, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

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

/** The lists are texts in one back end and documents in the other. */
const raw = record({
  version: or(line, ''),
  download: or(line, ''),
  updateStr: or(page, ''),
  helpURL: line,
  thanks: page,
  canQR: flag,
  canPay: flag,
  canCheckVersion: flag,
  vipPlanDate: line,
  raceUpdateDate: line,
  zizTabUpdateDate: line,
  stridonDispFrom: line,
  stridonDispTo: line,
  locationList: inJson(list(venue)),
  teamList: inJson(teams),
});

const toAppRecord = (app: Read<typeof raw>): AppRecord => ({
  VersionNo: app.version,
  download: app.download,
  updateStr: app.updateStr.replaceAll('br', '\n'),
  helpURL: app.helpURL,
  thanks: app.thanks,
  canQR: app.canQR,
  canPay: app.canPay,
  canCheckVersion: app.canCheckVersion,
  vipPlanDate: app.vipPlanDate,
  raceUpdateDate: app.raceUpdateDate,
  zizTabUpdateDate: app.zizTabUpdateDate,
  stridonDispFrom: app.stridonDispFrom,
  stridonDispTo: app.stridonDispTo,
  locationList: app.locationList,
  teamList: app.teamList,
});

export const bmobApp = (bmob: Bmob): AppClient => ({
  GetVersion: async os => map(readAs(firstOf(await bmob.find('app', {where: {os}})), raw), toAppRecord),
});

export const ownApp = (server: OwnServer): AppClient => ({
  GetVersion: async os => map(readAs(firstOf(await server.getList('/getAppInfo', {os})), raw), toAppRecord),
});
