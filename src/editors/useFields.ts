import type {Pacing} from '@/records/workout';
import {typedCount} from '@/shell/typing';
import type {PlanItem} from '@/types/plan';
import {fewestCount, setCount} from './rows';

export type RowProps = {
  row: PlanItem;
  /** The next row is inserted before this one. */
  isMarked: boolean;
  disabled: boolean;
  isTreadmill: boolean;
  m100: boolean;
  m200: boolean;
  m400: boolean;
  /** Metres of the second split; group plans are run on a track with marks of their own. */
  middleSplit?: 200 | 250;
  /** The group whose paces the names mean; without one paces are written out. */
  pacing?: Pacing;
  onEdit: (key: number, edit: (row: PlanItem) => PlanItem | string) => void;
};

const isEditable = ({row, disabled}: RowProps) => !disabled && (!row.editStatus || row.editStatus.update);

/** What the fields of a row share. */
export function useFields(props: RowProps) {
  const {row, onEdit} = props;
  const edit = (change: (row: PlanItem) => PlanItem | string) => onEdit(row.key ?? 0, change);
  const shared = {editable: isEditable(props), onFocus: () => edit(same => same)};
  const isTooFew = (digits: string) => typedCount(digits) < fewestCount(row);
  const takeCount = (digits: string) => edit(same => setCount(same, typedCount(digits)));
  const count = {
    ...shared,
    label: '个数',
    maxLength: 2,
    // A number that would be refused may be the beginning of one that isn't.
    onType: (digits: string) => {
      if (!isTooFew(digits)) takeCount(digits);
    },
    // Any other was taken over before. Another group may have its own count since then.
    onLeave: (digits: string) => {
      if (isTooFew(digits)) takeCount(digits);
    },
  };
  return {edit, shared, count};
}
