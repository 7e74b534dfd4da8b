/*
 * Holds the race plan's form as texts, lays out its rows and turns it into the settings a plan is
 * computed from. `START` fixes the set of fields, and `BandForm` takes its names from there. The
 * texts leave in two ways: `toKeep` only makes some choices numeric, while `toSettings` converts,
 * limits and names everything for the plan. Special kilometres are tidied against the chosen
 * distance in their field, and lose duplicates in `toSettings`.
 */
import {delNoNumberComma, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {ToolData, ToolKey} from '@/shell/presets/toolData';
import type {Piece, Row, Texts} from '@/tools/page/calculator';
import {FULL, HALF, whole} from '@/tools/page/figures';
import type {PaceBandSettings} from './paceBand';
import {tidyTime} from './typedTimes';

/** What stands in the form when nothing else is kept. */
export const START = {
  distance: String(FULL),
  finishTime: '3:30',
  alphaDis: '0',
  startDelayKm: '',
  startDelaySecPerKm: '',
  latterHalf: '0',
  latterHalfDelaySecPerKm: '',
  wall: '0',
  wallKm: '',
  afterWallPaceFlag: 'flat',
  afterWallDelaySecPerKm: '',
  aidDelayKm: '',
  aidDelaySecPerUnit: '',
  specilKm: '',
  specilDelay: '',
} satisfies Partial<Record<ToolKey, string>>;

export type BandForm = Record<keyof typeof START, string>;

/** Choices that are kept as numbers. */
const NUMBERS = ['distance', 'latterHalf', 'wall'] as const;

/**
 * The numbers are spread last, so that they replace the texts of the same names.
 */
export const toKeep = (form: BandForm): ToolData => ({
  ...form,
  ...Object.fromEntries(NUMBERS.map(name => [name, Number(form[name])])),
});

/** Kilometres as they are typed: what can't be one vanishes. A comma may be Chinese. */
export function tidyKilometres(typed: string, distance: number): string {
  // An entry that isn't a number, or lies outside the race, becomes an empty text and keeps its
  // place, so that the comma after a finished number isn't lost.
  const kilometres = delNoNumberComma(typed.replaceAll('，', ','))
    .split(',')
    .map(parseWholeNumber)
    .map(km => (km > 0 && km < distance ? String(km) : ''));
  // A comma is added only after text that doesn't end in one. For a marathon "10,50,20" grows from
  // "10" to "10," to "10,20", and a single comma at the end stays.
  return kilometres.reduce((text, km) => (text && !text.endsWith(',') ? `${text},${km}` : text + km), '');
}

/**
 * Compares texts, so the distance has to be spelled just as `String(FULL)` gives it. Any other
 * distance is named a half marathon.
 */
const isFull = ({distance}: Pick<BandForm, 'distance'>) => distance === String(FULL);

/** The strategy, with each kilometre once, and no longer start than there are kilometres. */
export function toSettings(form: BandForm): PaceBandSettings {
  // `filter(Boolean)` drops what a comma at the end leaves behind: "10,10," becomes the one entry
  // "10".
  const chosen = new Set(form.specilKm.split(',').filter(Boolean));
  // The slow start is limited to the whole kilometres of the race, so 99 becomes 42 in a marathon.
  // Choices have fallbacks: a `latterHalf` other than "0" or "1" counts as -1, and a pace flag
  // other than "flat" counts as "down".
  return {
    distance: Number(form.distance),
    distanceName: isFull(form) ? '全程马拉松' : '半程马拉松',
    alphaDis: whole(form.alphaDis),
    finishTime: tidyTime(form.finishTime),
    startDelayKm: Math.min(whole(form.startDelayKm), Math.floor(Number(form.distance))),
    startDelaySecPerKm: whole(form.startDelaySecPerKm),
    latterHalf: form.latterHalf === '0' ? 0 : form.latterHalf === '1' ? 1 : -1,
    latterHalfDelaySecPerKm: whole(form.latterHalfDelaySecPerKm),
    aidDelayKm: whole(form.aidDelayKm),
    aidDelaySecPerUnit: whole(form.aidDelaySecPerUnit),
    specilKm: [...chosen].join(','),
    specilDelay: whole(form.specilDelay),
    wall: form.wall === '1' ? 1 : 0,
    wallKm: whole(form.wallKm),
    afterWallPaceFlag: form.afterWallPaceFlag === 'flat' ? 'flat' : 'down',
    afterWallDelaySecPerKm: whole(form.afterWallDelaySecPerKm),
  };
}

const km = (field: keyof BandForm, label: string): Piece => ({field, digits: 2, label});
const seconds = (field: keyof BandForm, label: string): Piece => ({field, digits: 3, label});

/**
 * The rows depend on the current texts: the row for the time after the wall is there only while
 * `wall` is "1". Its fields keep their values in the form when it is hidden, and `toSettings`
 * still passes them on.
 */
export const formRows = ({distance, wall}: Texts): Row[] => [
  {
    label: '比赛距离',
    pieces: [
      {
        choice: 'distance',
        options: [
          [String(FULL), '全程马拉松'],
          [String(HALF), '半程马拉松'],
        ],
      },
    ],
  },
  {label: '多跑距离', pieces: [{field: 'alphaDis', digits: 3}, '米']},
  {
    label: '完赛时间',
    pieces: [
      {
        field: 'finishTime',
        digits: 4,
        hint: 'h:mm',
        // Only three digits stay, without a colon. `toSettings` sends them through `tidyTime`,
        // which makes "399" into "4:39".
        tidy: typed => typed.replace(/\D/g, '').slice(0, 3),
      },
    ],
  },
  {
    label: '起跑',
    pieces: [
      '起跑后的前',
      km('startDelayKm', '慢起跑公里数'),
      '公里',
      '每公里慢',
      seconds('startDelaySecPerKm', '慢起跑秒数'),
      '秒',
    ],
  },
  {
    label: '补给',
    pieces: [
      '每',
      km('aidDelayKm', '补给间隔'),
      '公里',
      '补给消耗',
      seconds('aidDelaySecPerUnit', '补给秒数'),
      '秒',
    ],
  },
  {
    label: '特定地点',
    pieces: [
      '以下的每公里(逗号分开)多消耗',
      seconds('specilDelay', '特定地点秒数'),
      '秒',
      {
        field: 'specilKm',
        digits: 100,
        takes: 'numbers',
        hint: '10,15,20',
        label: '特定公里',
        // Uses the distance the rows were built with, so the same text can lose more kilometres in
        // a half marathon than in a full one.
        tidy: typed => tidyKilometres(typed, Number(distance)),
      },
    ],
  },
  {
    label: '前后半程',
    pieces: [
      {
        choice: 'latterHalf',
        isColumn: true,
        options: [
          ['0', '全程匀速'],
          ['-1', '后半程快'],
          ['1', '后半程慢'],
        ],
      },
      seconds('latterHalfDelaySecPerKm', '后半程秒数'),
      '秒/公里',
    ],
  },
  {
    label: '撞墙',
    pieces: [
      {
        choice: 'wall',
        options: [
          ['0', '不会撞'],
          ['1', '撞墙公里数'],
        ],
      },
      km('wallKm', '撞墙公里数'),
    ],
  },
  ...(wall === '1'
    ? [
        {
          label: '撞墙之后',
          pieces: [
            {
              choice: 'afterWallPaceFlag',
              isColumn: true,
              options: [
                ['flat', '配速稳定，每公里掉'],
                ['down', '越来越慢，每公里掉'],
              ],
            } satisfies Piece,
            seconds('afterWallDelaySecPerKm', '撞墙后秒数'),
            '秒',
          ],
        },
      ]
    : []),
];
