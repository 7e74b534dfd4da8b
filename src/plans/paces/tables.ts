/*
 * Builds the two pace tables once, when the module is loaded. Both start with a caption row and
 * get their paces from the preset groups; the marathon table adds race times and colours from the
 * text in `TARGETS`.
 */
import {isIOS} from '@/platform/system';
import {paceData} from '@/shell/presets/colorGroups';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import type {GroupPaces} from '@/types/plan';
import {palette} from '@/ui/theme';

/** Race times and the training paces that go with them; the first row holds the captions. */
export type PaceTable = {times: string[]; paces: string[]; color: string; fontColor: string}[];

/**
 * Splits at single spaces, so a caption can't contain one. The leading space in " 5公里 全马" makes an
 * empty first caption above the group names.
 */
const captions = (times: string, paces: string): PaceTable[number] => ({
  times: times.split(' '),
  paces: paces.split(' '),
  color: palette.surface,
  fontColor: palette.accent,
});

/**
 * A missing pace becomes an empty text, which keeps the later ones in their columns.
 */
const pacesOf = (pace: GroupPaces, names: (keyof GroupPaces)[]) => names.map(name => pace[name] ?? '');

/** The groups named by colours. */
export const ZizPaceTable: PaceTable = [
  captions(' 5公里 全马', '英里 5公里 10公里 节奏 马拉松 耐力跑'),
  ...paceData.slice(1).map(({name, fiveK = '', marathon = '', pace, color, fontColor}) => ({
    times: [name, fiveK, marathon],
    paces: pacesOf(pace, ['mile', 'fiveK', 'tenK', 'tempo', 'marathon', 'home_long']),
    color,
    fontColor,
  })),
];

/** Marathon targets with rounded times over 5 km, 10 km and the half; every other row has a colour. */
const TARGETS = `
245 17:05 35:50 119 #FFD700 black
300 18:45 39:10 126
315 20:25 42:30 133 #4A4A4A white
330 22:05 45:50 140
345 23:20 49:10 147 #912CEE white
400 25:00 52:10 154
415 26:40 55:50 203 #63B8FF white
430 28:20 58:20 210
445 29:35 61:40 217 #A2CD5A black
500 31:15 65:00 224
515 32:55 68:20 231 #CD4F39 white
530 34:35 71:40 238
545 35:50 75:00 245 lightcyan black
600 37:30 78:20 252
`;

/**
 * `trim` takes off the line breaks around `TARGETS`, which would otherwise become rows of their
 * own.
 */
export const MarathonPaceTable: PaceTable = [
  captions(isIOS ? '5k 10k 半马 全马' : '5k 10k 半 全', 'mile 5k 10k 节奏 半马 全马 恢复'),
  ...TARGETS.trim()
    .split('\n')
    .map(line => {
      // A line of four words, such as that of 300, falls back to black on white.
      const [target, fiveK, tenK, half, color = 'white', fontColor = 'black'] = line.split(' ');
      // Matched by name as text. A target without a preset group keeps its times and gets empty
      // paces.
      const pace = DEFAULT_paceDataMarathon.find(({name}) => name === target)?.pace ?? {};
      return {
        times: [fiveK, tenK, half, target],
        paces: pacesOf(pace, ['mile', 'fiveK', 'tenK', 'threshold', 'half', 'marathon', 'recovery']),
        color,
        fontColor,
      };
    }),
];
