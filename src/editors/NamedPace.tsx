/*
 * Draws the pace cell of a row whose pace is chosen by name and not typed. The name, the time and
 * the offset are read from the row; a choice goes through edit and setNamedPace, which also gets
 * the pacing, because the time behind a name depends on the group.
 */
import {StyleSheet, View} from 'react-native';
import {NAMED_PACES, type Pacing} from '@/records/workout';
import {DropDown} from '@/ui/DropDown';
import {Text} from '@/ui/Text';
import {color, palette} from '@/ui/theme';
import {columns, ROW_HEIGHT, useRowLook} from './columns';
import {setNamedPace} from './rows';
import {type RowProps, useFields} from './useFields';

/** A pace by its name, over what it means for the group, with the seconds that the row is slower or faster. */
export function NamedPace(props: RowProps & {pacing: Pacing}) {
  const {row, pacing} = props;
  const {edit, shared} = useFields(props);
  const {fontSize} = useRowLook(props);
  // An offset of 0, or none, shows nothing. 5 is written "+5" in the alarm colour, while -5 brings
  // its own sign and takes the accent colour.
  const {pace = '', time1k, plusMinus = 0} = row;
  return (
    <View style={[columns.namedPace, styles.touch]}>
      <DropDown
        label="配速"
        value={pace}
        items={NAMED_PACES[pacing.paceMode ?? 'MARATHON']}
        disabled={!shared.editable}
        listWidth={90}
        onSelect={(_, name) => edit(same => setNamedPace(same, name, pacing))}
      >
        <View style={[styles.lines, shared.editable && styles.framed]}>
          <Text numberOfLines={1} style={[styles.name, {fontSize}]}>
            {pace}
          </Text>
          <Text numberOfLines={1} style={[styles.pace, {fontSize}]}>
            {time1k}
            {plusMinus !== 0 && (
              <Text style={{fontSize: 0.8 * fontSize, color: plusMinus > 0 ? palette.alarm : palette.accent}}>
                {plusMinus > 0 ? `+${plusMinus}` : plusMinus}
              </Text>
            )}
          </Text>
        </View>
      </DropDown>
    </View>
  );
}

/**
 * The outer view has the full row height, while the framed lines inside keep a margin of 2, so the
 * frames of neighbouring rows don't touch. The frame is drawn only while the row can be edited.
 */
const styles = StyleSheet.create({
  touch: {height: ROW_HEIGHT},
  framed: {
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    backgroundColor: palette.surface,
  },
  lines: {flex: 1, justifyContent: 'center', marginVertical: 2},
  name: {textAlign: 'center', color: color.zizEdit.input.font},
  pace: {textAlign: 'center', color: color.zizEdit.listText},
});
