/*
 * Draws the rows of a form from their descriptions: texts, fields, choices, lists, results and
 * erasers. `Rows` sets a name beside its pieces, `Pieces` bundles those that must not be torn
 * apart at a line break, and `OnePiece` picks the component for each. Nothing typed is kept here:
 * values come in through `texts`, and changes go out through `actions`. A choice may hold further
 * pieces beside its options, so `Pieces` and `Options` call each other.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {pressedInstead} from '@/platform/focus';
import {delNoNumber} from '@/shell/CommonUtil';
import {DropDown} from '@/ui/DropDown';
import {Icon} from '@/ui/Icon';
import {RadioButtons} from '@/ui/RadioButtons';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import type {Choice, Field, Piece, Row, Texts} from './calculator';
import type {CalculatorActions} from './useCalculator';

/** What the parts of a form do. */
export type FormActions = Pick<CalculatorActions, 'type' | 'choose' | 'enter' | 'leave'>;

/** These take over from the field in focus what was typed. */
export const BUTTONS = {calculate: '计算', clear: '清空'};

type PartProps<Part> = {piece: Part; texts: Texts; actions: FormActions};
type PiecesProps = {pieces: readonly Piece[]; label?: string; texts: Texts; actions: FormActions};

/**
 * Anything but a text, or no piece at all, gives an empty string, so callers can look past either
 * end of a row.
 */
const textBeside = (piece?: Piece) => (typeof piece === 'string' ? piece.trim() : '');

/** A field is called after its row, or the text in front of it, and its unit. */
function nameOf(pieces: readonly Piece[], at: number, label?: string) {
  // The name of the row wins. Without one, the nearest text before the field is used, even if
  // other fields stand between them.
  const before = label ?? textBeside(pieces.slice(0, at).findLast(piece => typeof piece === 'string'));
  // In a row without a name, the pieces "半马", field, "分" name the field "半马 分". With no unit
  // behind it, `trim` drops the blank that is left over.
  return `${before.replace('\n', '')} ${textBeside(pieces[at + 1])}`.trim();
}

/** The room for a row's name, in characters. */
const LABEL = 5.2;

/** Longer than any unit. */
const LONG = 6;
/**
 * Five characters still count as a unit, six don't.
 */
const isShort = (piece: Piece) => typeof piece === 'string' && piece.trim().length < LONG;
const isNumber = (piece: Piece) =>
  typeof piece === 'object' && ('result' in piece || ('field' in piece && piece.takes !== 'text'));

/**
 * A field for digits only, such as the hours or minutes of a time. One that takes a point or
 * commas is a number but not whole.
 */
const isWhole = (piece: Piece) => typeof piece === 'object' && 'field' in piece && !piece.takes;

/** A unit stays with its number, a result with what it is called, and a time in one line when it doesn't begin the row. */
function groupsOf(pieces: readonly Piece[]): number[][] {
  // Holds positions, not pieces, so that names and keys can still be found from the full row. For
  // "全马", hours, "时", minutes, "分", seconds, "秒" the result is [0] and [1, 2, 3, 4, 5, 6]: the
  // time moves to the next line as one. Without the text in front it would be [0, 1], [2, 3] and
  // [4, 5], which may wrap after each unit.
  const groups: number[][] = [];
  const beginsWithText = !isNumber(pieces[0]);
  for (const [at, piece] of pieces.entries()) {
    const group = groups.at(-1);
    const before = pieces[at - 1];
    const isUnit = group && isShort(piece) && isNumber(before);
    // Only a text that stands alone in its group can name a result. One that is already the unit
    // of an earlier number stays with that number.
    const isCalled = group?.length === 1 && isShort(before) && typeof piece === 'object' && 'result' in piece;
    // Two places back is the previous number, with its unit or a colon in between.
    const isSameTime = beginsWithText && isNumber(pieces[at - 2]) && isWhole(piece);
    if (isUnit || isCalled || isSameTime) group?.push(at);
    else groups.push([at]);
  }
  return groups;
}

/** What doesn't fit goes into the next line. */
export const Pieces = ({pieces, label, ...shown}: PiecesProps) =>
  groupsOf(pieces).map(group => (
    <View key={group[0]} style={styles.group}>
      {group.map(at => (
        <OnePiece key={at} piece={pieces[at]} label={label} name={nameOf(pieces, at, label)} {...shown} />
      ))}
    </View>
  ));

/**
 * The order of names matters for screen readers: a piece's own `label` comes first, and a list
 * prefers the row's name to the one made from the texts around it. The last line needs no test, as
 * erasers are the only kind left.
 */
function OnePiece({piece, label, name, ...shown}: PartProps<Piece> & {label?: string; name: string}) {
  if (typeof piece === 'string') return piece.trim() && <Label text={piece} />;
  if ('field' in piece) return <TypedText piece={piece} name={piece.label ?? name} {...shown} />;
  if ('choice' in piece) return <Options piece={piece} {...shown} />;
  if ('result' in piece) return <Label text={piece.result} isResult />;
  if ('list' in piece) return <List piece={piece} name={piece.label ?? label ?? name} {...shown} />;
  return <Eraser piece={piece} name={`清除${label ?? ''}`} {...shown} />;
}

const Label = ({text, isResult}: {text: string; isResult?: boolean}) => (
  <Text size={13} style={isResult ? styles.result : styles.text}>
    {text.trim()}
  </Text>
);

/**
 * These only choose the keyboard. What may stand in the field is decided by `tidy`, since a
 * hardware keyboard or pasting can bring in other characters.
 */
const KINDS = {
  digits: {inputMode: 'numeric'},
  decimals: {inputMode: 'decimal'},
  numbers: {keyboardType: 'numbers-and-punctuation'},
  text: {inputMode: 'text'},
} as const;
/** Longer texts scroll in their field. */
const LONGEST = 14;
const LONGEST_NAME = 5;

function TypedText({piece, name, texts, actions}: PartProps<Field> & {name: string}) {
  // Without a `tidy` of its own, a field with `takes` keeps the text as typed, and one for digits
  // passes it through `delNoNumber`.
  const {field, digits, takes, tidy = takes ? String : delNoNumber, hint, isLocked, empties} = piece;
  const fontSize = useFontSize()(14);
  const text = texts[field] ?? '';
  // Measured in font sizes. A number of 2 digits gets 1.24 of them, which at size 14 makes 18 +
  // 17.36 = 35.36, unless `TOUCH` is larger. From 14 digits on, or 5 for text, the field grows no
  // further.
  const room = takes === 'text' ? Math.min(digits, LONGEST_NAME) * 0.7 : Math.min(digits, LONGEST) * 0.62;
  return (
    <TextInput
      aria-label={name}
      value={text}
      placeholder={hint}
      editable={!isLocked}
      {...KINDS[takes ?? 'digits']}
      // The limit is for fingers: a calculation may have put more into the field.
      maxLength={Math.max(digits, text.length)}
      onChangeText={typed => actions.type({[field]: tidy(typed), ...(empties && {[empties]: ''})})}
      onFocus={() => actions.enter(piece)}
      onBlur={event => {
        // A press on one of the `BUTTONS` also blurs the field. `leave` is skipped then, because
        // the button's own action deals with what was typed. The comparison is by label, so the
        // buttons have to be drawn with these same constants.
        if (!Object.values(BUTTONS).includes(pressedInstead(event))) actions.leave(piece);
      }}
      style={[
        styles.field,
        isLocked && styles.locked,
        {fontSize, minWidth: Math.max(TOUCH, 18 + room * fontSize)},
      ]}
    />
  );
}

/**
 * Pieces beside an option get its label as their row name, so fields there are called after the
 * option.
 */
const Options = ({piece: {choice, options, isColumn}, texts, actions}: PartProps<Choice>) => (
  <RadioButtons
    isColumn={isColumn}
    items={options.map(([value, label, beside]) => ({
      value,
      label,
      beside: beside && <Pieces pieces={beside} label={label} texts={texts} actions={actions} />,
    }))}
    value={texts[choice] ?? ''}
    onSelect={value => actions.choose(choice, value)}
  />
);

type ListPiece = Extract<Piece, {list: string}>;
function List({piece: {list, options}, name, texts, actions}: PartProps<ListPiece> & {name: string}) {
  const longest = Math.max(...options.map(option => option.length));
  const fontSize = useFontSize()(13);
  // Leaves space for the row's name and the gaps around it, so that a long option can't push the
  // list off the screen.
  const room = useWindow().width - LABEL * fontSize - 4 * space.s;
  // For options like "400" at size 13 this is 40 + 3 * 13 * 0.6 = 63.4. The opened list is still
  // 110 wide.
  const width = Math.min(room, 40 + longest * fontSize * 0.6);
  return (
    <DropDown
      label={name}
      value={texts[list] ?? ''}
      items={options}
      width={width}
      height={36}
      listWidth={Math.max(width, 110)}
      onSelect={(_, value) => actions.choose(list, value)}
    />
  );
}

type ErasePiece = Extract<Piece, {erase: readonly string[]}>;
const Eraser = ({piece: {erase, onErase}, name, actions}: PartProps<ErasePiece> & {name: string}) => (
  <Pressable
    role="button"
    aria-label={name}
    onPress={() => {
      // All fields are emptied in one call: `erase` with a and b becomes {a: '', b: ''}. `onErase`
      // follows after it.
      actions.type(Object.fromEntries(erase.map(field => [field, ''])));
      onErase?.();
    }}
    style={styles.eraser}
  >
    <Icon name="MaterialCommunityIcons/eraser" size={18} color={palette.muted} />
  </Pressable>
);

type RowsProps = {
  rows: readonly Row[];
  texts: Texts;
  actions: FormActions;
  /** Nothing is typed here: the names take the room that they need. */
  areResults?: boolean;
};

export const Rows = ({rows, areResults = false, ...shown}: RowsProps) => {
  // At size 13 this is 67.6 for every name, so the fields of all input rows begin at the same
  // place. `List` subtracts the same width from its room.
  const width = useFontSize()(13) * LABEL;
  return rows.map(({label, pieces}, at) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
    <View key={at} style={styles.row}>
      {label && (
        <Text size={13} style={[styles.label, areResults ? styles.wide : {width}]}>
          {label.trim()}
        </Text>
      )}
      <View style={styles.pieces}>
        <Pieces pieces={pieces} label={label} {...shown} />
      </View>
    </View>
  ));
};

/**
 * `width: 0` in `field` leaves the size to the `minWidth` that `TypedText` works out. `flexShrink`
 * lets a group that is wider than the line become narrower.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH + space.s,
    paddingVertical: 2,
    gap: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
  },
  label: {color: palette.heading},
  wide: {width: '46%'},
  pieces: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  group: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs},
  text: {color: palette.ink},
  result: {color: palette.accent, fontWeight: '600'},
  field: {
    width: 0,
    height: 40,
    paddingHorizontal: space.xs,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.myPaceInput.input.border,
    color: color.myPaceInput.input.font,
    backgroundColor: palette.surface,
  },
  locked: {color: palette.muted, backgroundColor: palette.aside},
  eraser: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
