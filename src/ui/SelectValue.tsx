/*
 * Draws a bar of joined buttons and marks the pressed one. The mark lives in the component's own
 * state, so a press shows at once, and the caller hears of it through the callback.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {color, TOUCH} from './theme';

/**
 * The two colours trade places on the chosen button: `font` fills it and `bg` writes on it.
 */
const {bg, font} = color.toolList.select;
const HEIGHT = 30;

type SelectValueProps<Value extends string> = {
  /**
   * Each text is label, value and React key in one, so no two may be equal.
   */
  buttons: readonly Value[];
  value: Value;
  callbackSetValue: (value: Value) => void;
};

/** Buttons side by side, of which one is chosen. */
export function SelectValue<Value extends string>({
  buttons,
  value,
  callbackSetValue,
}: SelectValueProps<Value>) {
  // `value` only sets the first mark; a later change of the prop doesn't move it.
  const [selected, setSelected] = useState(value);
  return (
    <View role="radiogroup" style={styles.row}>
      {buttons.map((text, index) => (
        <Pressable
          key={text}
          role="radio"
          aria-checked={text === selected}
          hitSlop={{top: (TOUCH - HEIGHT) / 2, bottom: (TOUCH - HEIGHT) / 2}}
          onPress={() => {
            // A press on the button that is already chosen calls back too, with the same value.
            setSelected(text);
            callbackSetValue(text);
          }}
          style={[styles.button, index > 0 && styles.next, text === selected && styles.selected]}
        >
          <Text size={12} style={{color: text === selected ? bg : font}}>
            {text}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: HEIGHT,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: bg,
    overflow: 'hidden',
    backgroundColor: bg,
  },
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  next: {borderLeftWidth: 1, borderColor: font},
  selected: {backgroundColor: font},
});
