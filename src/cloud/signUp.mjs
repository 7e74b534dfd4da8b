/*
 * Who gets a place in a group of a training event. The phone decides by these rules before it writes to the Bmob cloud;
 * the own server, and what stands in for it, decides by them itself.
 */

/** The group of those who took leave: it has no limit and no pace-setter. */
export const LEAVE = '请假';

/** Where neither the event nor the cloud names groups. */
const DEFAULT_TEAMS = [
  ...['245', '250', '300', '315', '330', '345', '400'].map(teamName => ({
    teamName,
    limit: 999,
    needStridon: true,
  })),
  {teamName: '快乐放肆', limit: 999, needStridon: false},
  {teamName: '最美志愿者', limit: 2, needStridon: false},
];

/** @typedef {{teamName: string, limit?: number | string, needStridon?: boolean}} Team */

/** Most members of a group; undefined where there is no limit. @param {Team} [team] @returns {number | undefined} */
export function limitOf(team) {
  const limit = Number(team?.limit || 0);
  return limit > 0 && limit !== 999 ? limit : undefined;
}

/** @param {Team[] | undefined} own @param {Team[] | undefined} common @returns {Team[]} */
export const teamsOf = (own, common) => (own?.length ? own : common?.length ? common : DEFAULT_TEAMS);

/**
 * @typedef {object} SignUp What a member wants to be, or an administrator wants for a member.
 * @property {string} userId
 * @property {string} userName
 * @property {string} eventId
 * @property {string} eventName
 * @property {string} teamName
 * @property {boolean} isStridon The group's pace-setter.
 * @property {boolean} isCancel On leave.
 * @property {boolean} isCheckIn
 * @property {boolean} isCheckInByAdmin
 *
 * @typedef {object} Entry
 * @property {string} objectId
 * @property {string} userId
 * @property {string} teamName
 * @property {boolean} [isStridon]
 * @property {boolean} [isCancel]
 * @property {boolean} [isCheckIn]
 *
 * @typedef {{isStridon: boolean, isCancel: boolean, isCheckIn: boolean, teamName: string, userName: string}} EntryChange
 * @typedef {{code: number, msg: string, write?: {id?: string, fields: EntryChange}}} Decision
 */

const TAKEN = '(已有Stridon，请跟跑)';

/**
 * Decides about a wish and answers what is to be written: a new sign-up, or changes of the one that `id` names.
 *
 * @param {SignUp} wish
 * @param {{isCancel?: boolean, teams: Team[]} | undefined} event
 * @param {Entry[]} entries All sign-ups of the event.
 * @returns {Decision}
 */
export function decideSignUp(wish, event, entries) {
  const {userId, userName, teamName, isCancel, isCheckInByAdmin: byAdmin} = wish;
  const own = entries.find(entry => entry.userId === userId);
  // A phone that hasn't heard of the check-in yet doesn't take it back.
  const isCheckIn = wish.isCheckIn || (!byAdmin && !isCancel && !!own?.isCheckIn);
  const others = entries.filter(entry => entry !== own && entry.teamName === teamName);
  let isStridon = wish.isStridon && !isCancel;
  const isSame =
    own?.teamName === teamName &&
    !!own.isStridon === isStridon &&
    !!own.isCancel === isCancel &&
    !!own.isCheckIn === isCheckIn;
  if (isSame) return {code: -1, msg: '不需要换组'};

  const changesGroup = own?.teamName !== teamName;
  if (changesGroup) {
    if (!event) return {code: -98, msg: '活动不存在'};
    if (event.isCancel && !(byAdmin && own)) return {code: -1, msg: '活动已取消'};
    const limit = limitOf(event.teams.find(team => team.teamName === teamName));
    if (!byAdmin && limit !== undefined && others.length >= limit) {
      return {code: -1, msg: `${teamName} 名额已满`};
    }
  }

  let note = '';
  const wantsRole = isStridon && (changesGroup || !own?.isStridon);
  if (wantsRole && !byAdmin && others.some(entry => entry.isStridon)) {
    isStridon = false;
    note = TAKEN;
  }
  const fields = {userName, teamName, isStridon, isCancel, isCheckIn};
  const code = note ? 1 : 0;
  return own
    ? {code, msg: `已修改${note}`, write: {id: own.objectId, fields}}
    : {code, msg: `报名成功${note}`, write: {fields: {...fields, isCancel: false, isCheckIn: false}}};
}
