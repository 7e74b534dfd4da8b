import {palette} from '@/ui/theme';
import type {ShownDay} from './shownDay';

/** Words that a day's kind may contain, and what is made of it; the first that it contains decides. */
type Words = readonly (readonly [word: string, kind: string])[];

const wordsOf = (line: string): Words =>
  line.split(' ').map(pair => {
    const [word, kind = word] = pair.split('=');
    return [word, kind];
  });

const find = (words: Words, kind?: string | null) => words.find(([word]) => kind?.includes(word))?.[1];

const ON_TILES = wordsOf(
  '恢复 间歇=速度 速度 疾速=速度 节奏 耐力 休息 力量 放松 有氧 重点 配速=节奏 比赛=比赛日',
);

/** The kind of a day in one word. */
export const kindOnTile = ({kind}: ShownDay) => find(ON_TILES, kind) ?? '躺平';

const HARD = ['速度', '节奏', '耐力', '重点', '比赛日'];
const EASY = ['放松', '有氧', '恢复'];
const KEY = {own: '#1874CD', catalog: '#C72F6C'};
const EASY_COLOR = '#B4B7CC';
const REST_COLOR = '#212121';
const CANCELLED = '#6E6E6E';

/** The ground of a small tile. Days of the catalogue are told from the others by their colour. */
export function smallTileColor(day: ShownDay, isVIP: boolean): string {
  const kind = kindOnTile(day);
  if (HARD.includes(kind)) return isVIP ? KEY.own : KEY.catalog;
  return EASY.includes(kind) ? EASY_COLOR : REST_COLOR;
}

export function tileColor(day: ShownDay, isVIP: boolean): string {
  if (day.isCancel) return CANCELLED;
  return smallTileColor(day.point ? {kind: '重点'} : day, isVIP);
}

const IN_MONTHS = wordsOf(
  '恢复 间歇=速度 速度 疾速=速度 法特莱克=速度 节奏 耐力 休息 躺平=休息 放松 有氧 重点 配速=节奏 力量 交叉 比赛=比赛日',
);
const RESTS = ['休息', '力量', '交叉'];

/** The kind of a day for a calendar, in a colour that tells hard days from easy ones and from rest. */
export function kindInMonth({kind}: ShownDay): {label: string; color: string} {
  const label = find(IN_MONTHS, kind) ?? '';
  if (RESTS.includes(label)) return {label, color: REST_LABEL};
  return {label, color: HARD.includes(label) ? 'blue' : palette.heading};
}
const REST_LABEL = 'lightblue';
