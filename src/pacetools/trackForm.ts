/*
 * Describes the part of the form and the result table that the track calculators share. The form
 * is plain data: the names in its rows point to the keys of the default texts, so a renamed key
 * must change in both. Numbers are kept as text, the way fields hold them.
 */
import type {Cell, Row, Texts} from '@/tools/page/calculator';
import type {Lane} from './lanes';

/** What the two calculators for tracks have in common. */

export const LANES = {trackWidth: '1.22', trackCurb: '1', straight_m: '87', straight_mm: '000'};
/**
 * A default for a choice has to be one of its options' values below, as "400", "1.22" and "1" are.
 */
export const TRACK: Texts = {trackLength: '400', ...LANES};

export const trackKeys = {
  trackLength: 'trackLength',
  straight_m: 'straight_m',
  straight_mm: 'straight_mm',
} as const;

/**
 * An option is a pair of value and label. The straight is typed in two fields, metres and
 * millimetres, so "87" and "000" together stand for 87.000 m.
 */
export const TRACK_ROWS: readonly Row[] = [
  {
    label: '内圈长度',
    pieces: [
      {
        choice: 'trackLength',
        options: ['400', '300', '250', '200'].map(metres => [metres, `${metres}m`] as const),
      },
    ],
  },
  {
    label: '跑道宽度',
    pieces: [
      {
        choice: 'trackWidth',
        options: [
          ['1.22', '1.22m'],
          ['1.25', '1.25m'],
        ],
      },
    ],
  },
  {
    label: '突沿',
    pieces: [
      {
        choice: 'trackCurb',
        options: [
          ['1', '比跑道高5cm'],
          ['0', '与跑道一样高'],
        ],
      },
    ],
  },
  {
    label: '直道长度',
    pieces: [{field: 'straight_m', digits: 2}, 'm', {field: 'straight_mm', digits: 3}, 'mm'],
  },
];

export const laneTitle = (trackLength: string) => `${trackLength}米跑道的各道长度`;
/** Before the first calculation. */
export const NO_LANES = Array.from(
  {length: 8},
  (_, lane): Lane => ({name: `${lane + 1}道`, radius: '', length: ''}),
);
/**
 * The order must match the headings in `LANE_COLUMNS`, as nothing else ties a cell to its column.
 */
export const laneCells = ({name, radius, length}: Lane): Cell[] => [name, radius, length];
export const LANE_COLUMNS = ['第几道', '弯道半径(m)', '全长(m)'];

export const LANE_NOTE =
  '跑道宽含分道线宽5cm在内。\n跑道内侧边缘筑「突沿」，宽度不小于5cm，高度5.0 - 6.5cm，若不筑突沿，则应画5cm宽的标志线。\n测量距离时，第一道按照左侧分道标志线30cm处，其它道按照左侧分道标志线20cm处进行。';
