import type {IconName} from '@/ui/Icon';
import type {FormValues} from '../defaults';
import type {SettingForm} from '../SettingForm';

/** What rows look at besides the values of the form. */
export type Facts = {
  isAdmin: boolean;
  isIOS: boolean;
  /** The caller's run is in its running phase. */
  running: boolean;
  /** The run under way counts by GPS, or is on a treadmill; absent outside of a run. */
  planRun_gpsMode?: boolean;
  planRun_treadMillMode?: boolean;
  marathonRaceSwitch: boolean;
  trackRaceSwitch: boolean;
  otherSwitch: boolean;
};

export type Changes = Partial<FormValues>;

/** On or off. The form takes the value first, then comes what else the row does. */
type Toggle = {
  isOn: (values: FormValues) => boolean;
  turn: (on: boolean) => Changes;
  isEnabled?: (values: FormValues) => boolean;
  after?: (form: SettingForm, on: boolean) => void;
};

/** At the right end of its row. */
export type Switch = {kind: 'switch'} & Toggle;
export type Box = {kind: 'box'; label: string} & Toggle;

/** One of two. */
export type Pair = {
  kind: 'pair';
  boxes: readonly {label: string; isOn: (values: FormValues) => boolean; changes: Changes}[];
};

export type List = {
  kind: 'list';
  name: string;
  items: readonly string[];
  shown: (values: FormValues) => string;
  pick: (place: number) => Changes;
  isFixedInRun?: boolean;
  after?: (form: SettingForm, item: string) => void;
};

export type Field = {
  kind: 'field';
  name: string;
  maxLength: number;
  placeholder: string;
  /** Otherwise only digits can be typed. */
  isFree?: boolean;
  shown: (values: FormValues) => string;
  /** Gets the finished text; answers what is to be told when it can't be taken. */
  take: (text: string) => Changes | string;
  after?: (form: SettingForm) => void;
};

export type Slide = {
  kind: 'slider';
  name: string;
  from: number;
  to: number;
  step: number;
  shown: (values: FormValues) => number;
  after: (form: SettingForm, value: number) => void;
};

export type Link = {kind: 'link'; label: string; open: (form: SettingForm) => void};

export type Control = Switch | Box | Pair | List | Field | Slide | Link;

/** A text, or one that is worked out. */
type Label = string | ((values: FormValues) => string);

export type Row = {
  icon: IconName;
  /** A short text over the icon, which tells the row from its neighbours. */
  badge?: string;
  /** Texts and controls as they follow each other; what doesn't fit goes into the next line. */
  line: readonly (Label | Control)[];
  end?: Switch | Box;
  note?: string;
  /** The note matters: it is red. */
  isWarning?: boolean;
  /** What the app does by itself stands out, and a hand tells while it is left to the runner. */
  isAutomatic?: boolean;
  isShown?: (facts: Facts) => boolean;
};

type FlagKey = {[Key in keyof FormValues]: FormValues[Key] extends boolean ? Key : never}[keyof FormValues];

export const toggle = (
  key: FlagKey,
  more: Pick<Toggle, 'isEnabled' | 'after'> & {also?: (on: boolean) => Changes} = {},
): Switch => {
  const {also, ...rest} = more;
  return {
    kind: 'switch',
    isOn: values => values[key],
    turn: on => ({[key]: on, ...also?.(on)}),
    ...rest,
  };
};

/** A list of values, each written with its unit. */
export const list = <Key extends keyof FormValues>(
  key: Key,
  name: string,
  options: readonly FormValues[Key][],
  write: (value: FormValues[Key]) => string,
  more: Pick<List, 'isFixedInRun' | 'after'> = {},
): List => ({
  ...more,
  kind: 'list',
  name,
  items: options.map(write),
  shown: values => write(values[key]),
  pick: place => ({[key]: options[place]}),
});

/** One of two values. */
export const pair = <Key extends keyof FormValues>(
  key: Key,
  ...options: [label: string, value: FormValues[Key]][]
): Pair => ({
  kind: 'pair',
  boxes: options.map(([label, value]) => ({
    label,
    isOn: values => values[key] === value,
    changes: {[key]: value},
  })),
});

export const range = (from: number, to: number, step = 1) =>
  Array.from({length: Math.floor((to - from) / step) + 1}, (_, place) => from + place * step);

export const withUnit = (unit: string) => (value: number | string) => `${value} ${unit}`;
/** What is picked from such a list is kept as text. */
export const asTexts = (values: readonly number[]) => values.map(String);
