import type {ScreenProps} from '@/types/routes';
import {groupRun, intervalRun} from './planRun';
import {PlanRun} from './planScreen/PlanRun';

/** An interval workout, while it is run. */
export const Interval_Run = ({route: {params}}: ScreenProps<'Interval_Run'>) => (
  <PlanRun live={intervalRun} screen="Interval_Run" editor="Interval_Edit" params={params} />
);

/** A workout at the paces of a group. */
export const ZizSpeedRun_DoPlan = ({route: {params}}: ScreenProps<'ZizSpeedRun_DoPlan'>) => (
  <PlanRun live={groupRun} screen="ZizSpeedRun_DoPlan" editor="ZizSpeedRun_EditPlan" params={params} />
);
