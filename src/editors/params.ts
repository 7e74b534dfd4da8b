import type {CatalogDay, EventRecord} from '@/types/catalog';
import type {PaceGroup, PlanItem, Workout} from '@/types/plan';

/** What a workout editor is opened with besides the workout. */
export type EditorParams = Workout & {
  /**
   * "CREATE_MY_PLAN": the workout is written to be saved, not to be run now. "VIP_PLAN": it comes from the group.
   * "ENTRY": it is shown on the page of its event, which has the buttons.
   */
  from?: 'CREATE_MY_PLAN' | 'VIP_PLAN' | 'ENTRY';
  /** The event that the workout is for. */
  event?: EventRecord;
  /** Leads to the sign-up for that event. */
  callbackEntry?: (day: {plan: EventRecord}) => void;
  /** Place of the saved workout that is edited; -1 or absent for none. */
  index?: number;
  /** The plan day that the workout is for, and its kind. */
  planDay?: string;
  planKind?: string;
  /** Set while a running workout is changed; the callback takes the rows back. */
  fromScreen?: 'RUN';
  /** Laps already begun; the callback gets them back unchanged. */
  canEditMinSpeedNo?: number;
  /** Rows up to and including the one being run. */
  canEditMinGroupNo?: number;
  /** The day of the catalogue that the workout comes from: administrators can rewrite it. */
  catalogDay?: Omit<CatalogDay, 'day' | 'plan'>;
  callbackModifyPlanlist?: (planList: PlanItem[], canEditMinSpeedNo: number, paceData?: PaceGroup) => void;
};
