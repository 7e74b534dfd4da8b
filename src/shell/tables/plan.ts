import type {GenericPlan} from '@/types/catalog';
import type {EditStatus, GroupOverride, PlanDay, PlanItem, Workout} from '@/types/plan';
import {
  day,
  figure,
  flag,
  isRecord,
  type Kind,
  list,
  needed,
  number,
  numberOrBlank,
  oneOf,
  or,
  plain,
  record,
  type Table,
  text,
} from '../shapes';

const paceMode = oneOf('MARATHON', 'ZIZ');

/** The values of one field for some groups. */
const ofGroups = <Field extends string>(field: Field) => {
  const table = {name: needed(plain), op: needed(oneOf('LE', 'GE')), [field]: plain};
  return list(record(table as Table<GroupOverride<Field>>));
};

export const planRows = list(
  record<PlanItem>({
    count: figure,
    distance: number,
    pace: text,
    second1k: numberOrBlank,
    time1k: text,
    planTime: text,
    rest: figure,
    timeMode: flag,
    repeatStart: flag,
    repeatEnd: flag,
    isRepeat: flag,
    plusMinus: number,
    teamCount: ofGroups('count'),
    teamDistance: ofGroups('distance'),
    teamPace: ofGroups('pace'),
    teamRest: ofGroups('rest'),
    teamTime: ofGroups('planTime'),
    editStatus: record<EditStatus>({
      insert: or(flag, false),
      update: or(flag, false),
      delete: or(flag, false),
      minCount: number,
    }),
    index: number,
    key: number,
  }),
);

type PlannedWorkout = Pick<Workout, 'planDesc' | 'paceMode' | 'timeMode' | 'colorNameE' | 'name'> & {
  planList: PlanItem[];
};
export const workout = record<PlannedWorkout>({
  planDesc: text,
  paceMode,
  timeMode: flag,
  colorNameE: text,
  name: text,
  planList: needed(planRows),
});

export const savedWorkout = record<GenericPlan>({
  key: or(text, ''),
  kbn: or(oneOf('ziz', 'free'), 'free'),
  name: or(text, ''),
  paceMode,
  timeMode: flag,
  plan: needed(planRows),
});

/** The rows alone, or a workout around them. */
export const rowsOrWorkout: Kind<PlanItem[] | PlannedWorkout | undefined> = value =>
  isRecord(value) ? workout(value) : planRows(value);

export const planDay = record<PlanDay>({
  day: needed(day),
  kind: or(text, ''),
  point: or(flag, false),
  kbn: or(oneOf('ziz', 'free', 'track', 'time', 'race', 'none'), 'none'),
  name: text,
  memo: text,
  paceMode,
  timeMode: flag,
  // Days that were copied from a plan may hold their workout as a text, which is read where it is shown.
  plan: value => (typeof value === 'string' ? value : rowsOrWorkout(value)) as PlanDay['plan'],
  trackKey: text,
  trackDistance: number,
  targetMode: oneOf('NONE', 'DIS', 'TIME'),
  targetDistance: numberOrBlank,
  targetSecond: numberOrBlank,
  distanceName: text,
  inputFinish: text,
  raceDistance: number,
});
