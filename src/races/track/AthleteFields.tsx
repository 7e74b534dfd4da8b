/*
 * Draws one editable row for an athlete and keeps no text of its own. Typing and erasing both hand
 * a complete new athlete to `onChange`, and the row shows the change once the parent passes it
 * back. Copying and deleting are reported as bare events, since the parent owns the list. Touching
 * a field or its eraser first closes whichever row stands swiped open.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeRow} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';

/**
 * `key` identifies the row while bib and name are still empty or equal to another's. Each change
 * must carry it along, because the parent finds the athlete by it.
 */
export type TypedAthlete = {bibNo: string; name: string; key: number};

type AthleteFieldsProps = {
  no: number;
  athlete: TypedAthlete;
  /**
   * Also sets how far the row opens: 50 for the copy button alone, 100 when the delete button
   * stands beside it.
   */
  canDelete: boolean;
  onChange: (athlete: TypedAthlete) => void;
  onCopy: () => void;
  onDelete: () => void;
};

/**
 * `as const` keeps each `name` a literal, so `athlete[name]` is checked as a field of the athlete.
 * The flex values share out the width: of 130 points left for both fields, the bib gets 60 and the
 * nickname 70.
 */
const FIELDS = [
  {name: 'bibNo', label: '号码', maxLength: 5, flex: 6},
  {name: 'name', label: '昵称', maxLength: 8, flex: 7},
] as const;

/** Bib and nickname of an athlete who will run. Swiped to the left the row can be copied and deleted. */
export function AthleteFields({no, athlete, canDelete, onChange, onCopy, onDelete}: AthleteFieldsProps) {
  const fontSize = useFontSize();
  return (
    <SwipeRow
      width={canDelete ? 100 : 50}
      buttons={
        <>
          <SwipeButton label="复制" background={hidden.copyBg} onPress={onCopy} />
          {canDelete && <SwipeButton label="删除" background={hidden.delBg} onPress={onDelete} />}
        </>
      }
    >
      <View style={styles.row}>
        <Text size={13} style={styles.no}>
          {no}.
        </Text>
        {FIELDS.map(({name, label, maxLength, flex}) => (
          <View key={name} style={[styles.field, {flex: flex}]}>
            <TextInput
              aria-label={`${label} ${no}`}
              placeholder={label}
              maxLength={maxLength}
              value={athlete[name]}
              onFocus={closeSwipedRow}
              onChangeText={text => onChange({...athlete, [name]: text})}
              style={[styles.input, {fontSize: fontSize(14)}]}
            />
            <Pressable
              role="button"
              aria-label={`清空${label} ${no}`}
              onPress={() => {
                // Pressing the eraser doesn't go through the field's `onFocus`, so the open row
                // has to be closed here too.
                closeSwipedRow();
                onChange({...athlete, [name]: ''});
              }}
              style={styles.eraser}
            >
              <Icon name="MaterialCommunityIcons/eraser" size={16} color={palette.muted} />
            </Pressable>
          </View>
        ))}
      </View>
    </SwipeRow>
  );
}

/**
 * Stands below the component that uses it, which works because it is read while drawing, after the
 * module has been evaluated.
 */
const hidden = color.zizEdit.hiddenRow;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH + space.s,
    gap: space.xs,
    backgroundColor: palette.surface,
  },
  no: {minWidth: 30, color: color.zizEdit.no},
  field: {flexDirection: 'row', borderBottomWidth: 1, borderColor: color.zizEdit.input.border},
  input: {flex: 1, height: TOUCH, color: color.zizEdit.input.font},
  eraser: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
