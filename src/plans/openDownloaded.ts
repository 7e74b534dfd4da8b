import {getDefaultColorName} from '@/records/RunDataUtil';
import type {CatalogDay, EventRecord} from '@/types/catalog';
import type {Workout} from '@/types/plan';
import type {Routes} from '@/types/routes';
import {isStrength, kindOfTitle, type ShownDay, strengthHint, toTitle, workoutOf} from './shownDay';

type EditorParams = Routes['ZizSpeedRun_EditPlan'];
/** An event with its workout as the editor takes it. */
export type EventParams = Workout & {event: EventRecord};

/** The workout of a downloaded day as the editor takes it. */
function toEditor(day: ShownDay): EditorParams {
  const workout = workoutOf(day);
  const planDesc = toTitle(`${day.kind ?? ''} ${day.memo ?? ''}`);
  return {
    ...workout,
    planDesc,
    planKind: kindOfTitle(planDesc),
    colorNameE: getDefaultColorName(workout.paceMode),
  };
}

/** What a day of the catalogue leads to: its workout, a hint where to do it, or nothing on a day of rest. */
export function openCatalogDay(
  day: ShownDay & Partial<CatalogDay>,
): {open: EditorParams} | {say: string} | undefined {
  const {kind, memo, no, planId, week, point} = day;
  if (!kind || kind === '躺平日' || kind.includes('休息')) return undefined;
  if (isStrength(day)) return {say: strengthHint(day)};
  const params = toEditor(day);
  if (!params.planList?.length) return undefined;
  const catalogDay = planId ? {planId, no, kind, memo, week, point} : undefined;
  return {open: {...params, catalogDay}};
}

/** An event of the running group; one without a time isn't held. */
export function openEvent(event: EventRecord): EditorParams | undefined {
  if (!event.startTime) return undefined;
  const params = toEditor(event);
  const planKind = params.planKind || (params.planDesc?.includes('疾速') ? '间歇跑' : '');
  return {...params, from: 'VIP_PLAN', planKind, event};
}

/** An event as its own page takes it. */
export function toEntry(event: EventRecord): EventParams {
  const {paceMode, timeMode, colorNameE, planList} = toEditor(event);
  const summary = event.memo?.replace(/[\r\n]/g, ' ');
  return {paceMode, timeMode, colorNameE, planList, event: {...event, summary}};
}
