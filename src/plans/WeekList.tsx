import type {ReactElement} from 'react';
import {useToday} from '@/shell/useToday';
import {useWindow} from '@/ui/window';
import {weekHeight} from './OneWeek';
import {PlanList, type PlanListParts} from './PlanList';
import {type PlanWeek, placeOfNext} from './planWeeks';

type WeekListProps<Day> = PlanListParts & {
  weeks: readonly PlanWeek<Day>[];
  /** The weeks are numbered only, whatever dates they hold. */
  hasNoDates?: boolean;
  renderWeek: (week: PlanWeek<Day>, place: number) => ReactElement;
};

/** Weeks under each other, opened at the current one, with today marked. */
export function WeekList<Day>({weeks, hasNoDates, renderWeek, ...parts}: WeekListProps<Day>) {
  const today = useToday();
  const {width} = useWindow();
  const ends = hasNoDates ? [] : weeks.map(({end}) => end);
  return (
    <PlanList
      {...parts}
      rows={weeks}
      keyOf={({start, week}) => `${start} ${week}`}
      opensAt={placeOfNext(ends, today)}
      rowHeight={weekHeight(width)}
      renderRow={renderWeek}
    />
  );
}
