import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {REAL} from './chartLines';

type TwoPartSwitchProps = {
  parts: readonly [string, string];
  /** The part that names what is shown; the other one looks like the button that it is. */
  inForce: string;
  onPress: () => void;
};

/** Two ways to look at a chart: a tap anywhere changes to the other one. */
export const TwoPartSwitch = ({parts, inForce, onPress}: TwoPartSwitchProps) => (
  <Pressable
    role="button"
    aria-label={parts.find(part => part !== inForce)}
    onPress={onPress}
    style={styles.touch}
  >
    <View style={styles.frame}>
      {parts.map(part => (
        <Text key={part} size={9} style={[styles.part, part !== inForce && styles.filled]}>
          {part}
        </Text>
      ))}
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  touch: {minHeight: TOUCH, justifyContent: 'center'},
  frame: {flexDirection: 'row', borderWidth: 1, borderColor: REAL, borderRadius: 4, overflow: 'hidden'},
  part: {paddingHorizontal: space.xs, paddingVertical: 3, color: REAL},
  filled: {backgroundColor: REAL, color: palette.onAccent},
});
