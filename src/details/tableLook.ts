import {createContext, useContext, useMemo} from 'react';
import {useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import type {LapKind, LapTable} from './lapTable';

/** What the header and all rows of a lap table have in common, so that they stand in line. */
export type TableLook = {
  kind: LapKind;
  canViewHeartRate: boolean;
  canViewCadence: boolean;
  isPhotoing: boolean;
  /** Widths of the columns against one another. */
  flex: {label: number; figure: number; heart: number; rests: number};
  /** The user's text sizes, as far as the columns have room for them. */
  font: number;
  small: number;
  /** Of a subtotal's note, which stands in the place of the rest cells. */
  note: number;
};

const HEART = 0.9;

/** `labelFlex`: how wide the first column is against the others. */
export function useTableLook(
  kind: LapKind,
  {canViewHeartRate, canViewCadence}: Pick<LapTable, 'canViewHeartRate' | 'canViewCadence'>,
  labelFlex: number,
  isPhotoing: boolean,
): TableLook {
  const fontSize = useFontSize();
  const {width} = useWindow();
  const hearts = canViewHeartRate ? 2 * HEART : 0;
  const rests = canViewHeartRate ? 1 + HEART : 1;
  const column = (width - 2 * MARGIN) / (labelFlex + 4 + hearts);
  // "1:34:56" and, in small, "186 / 1.47" have to fit.
  const font = Math.min(fontSize(12), column / 4);
  const small = Math.max(7, Math.min(fontSize(8), column / 5.3));
  // "前半程 1:34:56" should fit, but too small to read is worse than another line.
  const note = Math.min(fontSize(10), Math.max(9, (column * rests - CHEVRON) / 7.5));
  return useMemo(
    () => ({
      kind,
      canViewHeartRate,
      canViewCadence,
      isPhotoing,
      flex: {label: labelFlex, figure: 1, heart: HEART, rests},
      font,
      small,
      note,
    }),
    [kind, canViewHeartRate, canViewCadence, isPhotoing, labelFlex, rests, font, small, note],
  );
}

export const MARGIN = 4;
/** Air over and under the texts of a lap. */
export const ROW_PADDING = 3;
/** Room at the right end of a subtotal. */
export const CHEVRON = 12;

const Look = createContext<TableLook | undefined>(undefined);
export const TableLookProvider = Look.Provider;

export function useLook(): TableLook {
  const look = useContext(Look);
  if (!look) throw new Error('A row stands in a lap table.');
  return look;
}
