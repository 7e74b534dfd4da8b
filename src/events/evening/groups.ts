import {LEAVE, limitOf, teamsOf} from '@/cloud/signUp.mjs';
import {ZIZ_GREEN} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import type {EntryRecord, EventRecord, EventTeam} from '@/types/catalog';

export {LEAVE};

export const eventNameOf = ({day, kind = ''}: EventRecord) => day + kind;

/** The groups of an event in their order, and the one of those who took leave. */
export function groupsOf(event: EventRecord): EventTeam[] {
  const teams = teamsOf(event.teamList, GlobalState.teamList);
  const hasLeave = teams.some(({teamName}) => teamName === LEAVE);
  return hasLeave ? teams : [...teams, {teamName: LEAVE, limit: 999, needStridon: false}];
}

export type Counts = {total: number; onLeave: number; checkedIn: number};

export const countEntries = (entries: readonly EntryRecord[]): Counts => ({
  total: entries.length,
  onLeave: entries.filter(({isCancel}) => isCancel).length,
  checkedIn: entries.filter(({isCheckIn}) => isCheckIn).length,
});

/** Neither here nor on leave. */
export const isMissing = ({isCancel, isCheckIn}: EntryRecord) => !isCancel && !isCheckIn;

export type Section = {
  name: string;
  /** The group with its limit. */
  label: string;
  limit?: number;
  isFull: boolean;
  color: string;
  fontColor: string;
  counts: Counts;
  members: EntryRecord[];
};

/** The colours of a marathon target; everybody else has those of the slowest. */
function colorsOf(name: string) {
  const group =
    DEFAULT_paceDataMarathon.slice(1).find(target => target.name === name) ?? DEFAULT_paceDataMarathon.at(-1);
  return {
    color: name === '400' ? ZIZ_GREEN : (group?.color ?? ZIZ_GREEN),
    fontColor: group?.fontColor ?? 'black',
  };
}

/** The members by their groups; `isMissingOnly` leaves out who came or took leave, and the groups that are complete. */
export function sectionsOf(
  teams: readonly EventTeam[],
  entries: readonly EntryRecord[],
  isMissingOnly = false,
): Section[] {
  const sections = teams.map(team => {
    const {teamName: name = ''} = team;
    const all = entries.filter(({teamName}) => teamName === name);
    const limit = limitOf(team);
    return {
      name,
      label: `${name}组${limit === undefined ? '' : ` (限 ${limit} 名)`}`,
      limit,
      isFull: limit !== undefined && all.length >= limit,
      ...colorsOf(name),
      counts: countEntries(all),
      members: isMissingOnly ? all.filter(isMissing) : all,
    };
  });
  return isMissingOnly ? sections.filter(({members}) => members.length > 0) : sections;
}

/** The pace-setters and volunteers of an event, to be sent to the group. */
export function helpersText(entries: readonly EntryRecord[]): string {
  const present = entries.filter(({isCancel}) => !isCancel);
  const setters = present
    .filter(({isStridon}) => isStridon)
    .map(({teamName, userName}) => `${teamName}Stridon  ${userName}\r\n`);
  const volunteers = present.filter(({teamName}) => teamName === '最美志愿者');
  const names = volunteers.map(({userName}) => `  ${userName}`).join(',');
  return setters.join('') + (names && `最美志愿者 ${names}`);
}
