/*
 * Draws a group of radio buttons and marks the one whose value equals `value`. The choice is kept
 * by the caller: a press only calls `onSelect`, and the mark moves when a new `value` comes in. An
 * item may bring a piece of its own, which is placed next to its button.
 */
import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from './Icon';
import {Text} from './Text';
import {color, type FontSize, palette, space, TOUCH} from './theme';

type RadioButtonsProps<Value extends string> = {
  /** `beside` stands next to the label and takes touches of its own. */
  items: readonly {label: string; value: Value; beside?: ReactNode}[];
  /**
   * Where no item has it, none is marked.
   */
  value: Value;
  onSelect: (value: Value) => void;
  size?: FontSize;
  /** One under the other. */
  isColumn?: boolean;
};

/** One choice out of a few, side by side; what doesn't fit goes into the next line. */
export const RadioButtons = <Value extends string>({
  items,
  value,
  onSelect,
  size = 13,
  isColumn = false,
}: RadioButtonsProps<Value>) => (
  <View role="radiogroup" style={isColumn ? styles.column : styles.row}>
    {items.map(item => {
      const chosen = item.value === value;
      // React needs the key on the outermost element of an item, so it stands here and again on
      // the wrapping View; the values must therefore differ from each other.
      const button = (
        <Pressable
          key={item.value}
          role="radio"
          aria-label={item.label}
          aria-checked={chosen}
          onPress={() => onSelect(item.value)}
          style={styles.item}
        >
          <Icon
            name={`MaterialCommunityIcons/radiobox-${chosen ? 'marked' : 'blank'}`}
            size={16}
            color={chosen ? palette.accent : color.myPaceInput.radio.btn}
          />
          <Text size={size} style={styles.label}>
            {item.label}
          </Text>
        </Pressable>
      );
      // `beside` goes next to the Pressable, not into it, so touching it doesn't select the item.
      if (!item.beside) return button;
      return (
        <View key={item.value} style={styles.beside}>
          {button}
          {item.beside}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap'},
  column: {flexShrink: 1},
  beside: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  label: {flexShrink: 1, color: color.myPaceInput.radio.label},
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    minWidth: TOUCH,
    minHeight: TOUCH,
    paddingHorizontal: space.xs,
  },
});
