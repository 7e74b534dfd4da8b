import type {ToolKey} from '@/shell/presets/toolData';
import type {ToolPageParams} from '@/types/tools';

/*
 * A calculator is a rule and a description of its page; `CalculatorPage` draws it. The description is drawn anew with every
 * keystroke, from what stands on the page and what the last calculation found.
 */

/** What stands in the fields, and what is chosen, by name. */
export type Texts = Readonly<Record<string, string>>;

export type Field = {
  field: string;
  /** How much can be typed; a calculation may put more into the field. */
  digits: number;
  /** Takes a point as well, numbers with commas, or any text, in place of digits only. */
  takes?: 'decimals' | 'numbers' | 'text';
  /** What stands there of what is typed. */
  tidy?: (typed: string) => string;
  /** Its name for screen readers, where the texts around it don't tell. */
  label?: string;
  hint?: string;
  isLocked?: boolean;
  /** Nothing is calculated when it is left. */
  isQuiet?: boolean;
  /** Another field, which typing here empties. */
  empties?: string;
  /** What stands there when it is left empty. */
  otherwise?: string;
  /** Takes what was typed when the field is left, and answers what is wrong with it. */
  onLeave?: (text: string) => string | undefined;
};

export type Choice = {
  choice: string;
  options: readonly (readonly [value: string, label: string, beside?: readonly Piece[]])[];
  isColumn?: boolean;
};

/** One thing in a row, in reading order. */
export type Piece =
  | string
  | Field
  | Choice
  | {result: string}
  | {list: string; options: readonly string[]; label?: string}
  /** Empties fields. */
  | {erase: readonly string[]; onErase?: () => void};

export type Row = {label?: string; pieces: readonly Piece[]};

/** A text; one that is marked, or that explains itself when it is touched; or a part of the form. */
export type Cell =
  | string
  | {text: string; isMarked?: boolean; isBold?: boolean; explain?: () => string}
  | {pieces: readonly Piece[]};

export type Table = {title?: string; head: readonly string[]; rows: readonly (readonly Cell[])[]};

export type Note = string | readonly (string | {link: string; onPress: () => void})[];

export type Times = {full?: string; half?: string; tenK?: string; fiveK?: string};

export type Outcome<Found> = {
  /** What the page shows from now on. Left out, the last results stay. */
  found?: Found;
  /** Fields that it fills in or tidies. */
  texts?: Texts;
  /** Texts to keep, where they aren't those on the page. */
  kept?: Texts;
  /** Something is missing or wrong: nothing is kept. A notice goes away by itself. */
  isStopped?: true;
  message?: string;
  notice?: string;
  /** What a predictor predicts. */
  times?: Times;
};

// Written as methods, so that calculators of all kinds go into one list.
export type Calculator<Found> = {
  /** For each text the key of the kept inputs that lies behind it, if any. */
  keys(texts: Texts): Readonly<Record<string, ToolKey | ''>>;
  /** What stands there when nothing is kept. */
  start?: Texts;
  /** Texts that come from elsewhere, in place of kept ones. */
  opened?(params: ToolPageParams): Texts;

  /** Answers nothing while an input is missing. */
  calculate(texts: Texts, before?: Found): Outcome<Found> | undefined;

  rows(texts: Texts, found?: Found): readonly Row[];
  /** Below the buttons. */
  results?(texts: Texts, found?: Found): readonly Row[];
  tables?(texts: Texts, found?: Found): readonly Table[];
  notes?(texts: Texts, found?: Found): readonly Note[];
  hasNoButtons?: true;
  /** The tables can be saved as a long picture. */
  hasPicture?: true;

  /** "清空" empties the fields above the buttons; this stands there instead. */
  cleared?(): Texts;
  calculatesWhenCleared?: true;

  /** The predictor's row in the table of predicted times. Predictors also forget what "清空" empties. */
  predicts?: string;
  /** Kept inputs that are forgotten though they aren't on the page. */
  forgets?: readonly ToolKey[];
};
