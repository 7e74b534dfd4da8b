import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from './Icon';
import {Text} from './Text';
import {color, type FontSize, palette, space, TOUCH} from './theme';

type RadioButtonsProps<Value extends string> = {
  items: readonly {label: string; value: Value}[];
  value: Value;
  onSelect: (value: Value) => void;
  size?: FontSize;
};

/** One choice out of a few, side by side; what doesn't fit goes into the next line. */
export const RadioButtons = <Value extends string>({
  items,
  value,
  onSelect,
  size = 13,
}: RadioButtonsProps<Value>) => (
  <View role="radiogroup" style={styles.row}>
    {items.map(item => {
      const chosen = item.value === value;
      return (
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
          <Text size={size} style={{color: color.myPaceInput.radio.label}}>
            {item.label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-around'},
  item: {flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: TOUCH, paddingHorizontal: space.xs},
});
