import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {CheckBox} from '@/ui/CheckBox';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {Notes} from './Notes';

/** The options of a batch over the buttons that start it. */
export const BatchForm = ({options, buttons}: {options: ReactNode; buttons: ReactNode}) => (
  <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
    <View style={styles.box}>{options}</View>
    <View style={styles.buttons}>{buttons}</View>
    <Notes />
  </ScrollView>
);

type ChoiceProps = {
  label: string;
  checked: boolean;
  onPress: (isChosen: boolean) => void;
  note?: string;
  warnings?: string[];
};

/** A check box with what is to be known of it. */
export const Choice = ({note, warnings = [], ...box}: ChoiceProps) => (
  <View>
    <CheckBox {...box} height={TOUCH} />
    {note && (
      <Text size={10} style={styles.note}>
        {note}
      </Text>
    )}
    {warnings.map(warning => (
      <Text key={warning} size={10} style={[styles.note, styles.warning]}>
        {warning}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {padding: space.s, gap: space.m},
  box: {
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  buttons: {gap: space.s},
  note: {paddingLeft: 25, paddingBottom: space.xs, color: palette.muted},
  warning: {color: palette.alarm},
});
