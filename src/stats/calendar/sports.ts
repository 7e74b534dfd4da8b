import {pad} from '@/shell/CommonUtil';
import type {IconName} from '@/ui/Icon';

/** What else can be trained; a sport is stored by the name of its icon. */
export const SPORTS = [
  'MaterialCommunityIcons/walk',
  'MaterialCommunityIcons/swim',
  'MaterialCommunityIcons/bike',
  'MaterialCommunityIcons/hiking',
  'MaterialCommunityIcons/yoga',
  'MaterialCommunityIcons/rowing',
  'MaterialCommunityIcons/weight-lifter',
  'MaterialCommunityIcons/snowboard',
  'MaterialCommunityIcons/jump-rope',
  'MaterialCommunityIcons/stairs',
  'MaterialCommunityIcons/meditation',
  'MaterialCommunityIcons/karate',
  'MaterialCommunityIcons/tennis',
  'MaterialCommunityIcons/soccer',
  'MaterialCommunityIcons/basketball',
  'MaterialCommunityIcons/volleyball',
  'MaterialCommunityIcons/badminton',
  'MaterialCommunityIcons/table-tennis',
] satisfies IconName[];

export const kindOf = (icon: IconName) => icon.split('/')[1];

/** Files may bring sports that this app doesn't know: they get a neutral mark. */
export const iconOf = (kind: string): IconName =>
  SPORTS.find(icon => kindOf(icon) === kind) ?? 'MaterialCommunityIcons/circle-double';

/** "1°05’"; null when nothing was typed. */
export function durationText(hours: string, minutes: string): string | null {
  const [h, m] = [Number(hours) || 0, Math.min(59, Number(minutes) || 0)];
  return h + m > 0 ? `${h}°${pad(m)}’` : null;
}

/** The two fields of such a text. */
export function durationFields(time: string | null | undefined): [hours: string, minutes: string] {
  const [, hours = '', minutes = ''] = /^(\d)°(\d\d)/.exec(time ?? '') ?? [];
  return [hours, minutes];
}
