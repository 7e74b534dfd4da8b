/*
 * Draws one row of the hand-typed run and the heading above the rows. One table of fields drives
 * both, so headings and inputs keep the same order. The row holds no values of its own: typing
 * passes through the field's function from ./rows, and the parent gets a whole new row back. Only
 * the row as it was on focus is remembered here, as the base for each keystroke.
 */
import {useRef} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {delNoNumber} from '@/shell/CommonUtil';
import {TypedField} from '@/shell/TypedField';
import {Icon} from '@/ui/Icon';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeRow} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {type EntryRow, typeDistance, typePace, typeTime} from './rows';

/**
 * Each name is a key of EntryRow, and each type function works out the value that follows from the
 * typed one. The constant assertion keeps the names literal, so that row[name] is known to be a
 * string.
 */
const FIELDS = [
  {name: 'distance', label: '距离', placeholder: '米', maxLength: 5, type: typeDistance},
  {name: 'pace', label: '配速', placeholder: '分秒', maxLength: 5, maxDigits: 3, type: typePace},
  {name: 'realTime', label: '时间', placeholder: '时分秒', maxLength: 7, type: typeTime},
] as const;

export const Columns = () => (
  <View style={styles.row}>
    <Text size={11} style={[styles.number, styles.head]}>
      No.
    </Text>
    {FIELDS.map(({label}) => (
      <Text key={label} size={11} style={[styles.cell, styles.head]}>
        {label}
      </Text>
    ))}
  </View>
);

/**
 * The index counts from 0 and is shown from 1. It serves only for display; the parent finds the
 * row by its key.
 */
type OneTrainProps = {
  index: number;
  row: EntryRow;
  isOnly: boolean;
  onChange: (row: EntryRow) => void;
  onCopy: () => void;
  onDelete: () => void;
};

/** A row as it is typed: two of its values give the third. */
export function OneTrain({index, row, isOnly, onChange, onCopy, onDelete}: OneTrainProps) {
  // Each digit counts from here, or the first one would already settle the others.
  const before = useRef(row);
  // The only row can't be deleted, so it offers just the copy button and opens half as wide, 70
  // instead of 140.
  const buttons = (
    <>
      <SwipeButton
        label={'复制\u3000'}
        background={color.zizEdit.hiddenRow.copyBg}
        onPress={() => {
          closeSwipedRow();
          onCopy();
        }}
      />
      {!isOnly && <SwipeButton label="删除" background={color.zizEdit.hiddenRow.delBg} onPress={onDelete} />}
    </>
  );
  // The eraser empties its own field and works nothing out, so the other two values stay as they
  // are.
  return (
    <SwipeRow width={isOnly ? 70 : 140} buttons={buttons}>
      <View style={styles.row}>
        <Text size={12} style={styles.number}>{`${index + 1}.`}</Text>
        {FIELDS.map(({name, label, type, ...field}) => (
          <View key={name} style={styles.cell}>
            <TypedField
              label={`${label} ${index + 1}`}
              {...field}
              value={row[name]}
              editable
              onFocus={() => {
                // Take a row with only a time of 4:00 and type the distance 1000. Counted from the
                // current row, the 1 would give a pace, and the next digit would keep that pace
                // and change the time. Counted from the row on focus, the time stays 4:00
                // throughout.
                before.current = row;
                closeSwipedRow();
              }}
              onType={digits => onChange(type(before.current, delNoNumber(digits)))}
              style={styles.field}
            />
            <Pressable
              role="button"
              aria-label={`清除${label} ${index + 1}`}
              onPress={() => onChange({...row, [name]: ''})}
              style={styles.eraser}
            >
              <Icon name="MaterialCommunityIcons/eraser" size={14} color={palette.off} />
            </Pressable>
          </View>
        ))}
      </View>
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH, backgroundColor: palette.page},
  head: {textAlign: 'center', color: palette.muted},
  number: {width: 30, textAlign: 'center', color: palette.ink},
  cell: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  field: {flex: 1},
  eraser: {width: 26, height: TOUCH, alignItems: 'center', justifyContent: 'center', marginRight: space.xs},
});
