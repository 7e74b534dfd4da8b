import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {palette, space, TOUCH} from './theme';

type ColorChoiceProps = {
  colors: readonly string[];
  chosen: string;
  onChoose: (color: string) => void;
  isRound?: boolean;
};

/** Colours to pick one from. */
export const ColorChoice = ({colors, chosen, onChoose, isRound = false}: ColorChoiceProps) => (
  <View role="radiogroup" style={styles.colors}>
    {colors.map(color => (
      <Pressable
        key={color}
        role="radio"
        aria-label={color}
        aria-checked={color === chosen}
        onPress={() => onChoose(color)}
        style={[styles.color, isRound && styles.round, {backgroundColor: color}]}
      >
        {color === chosen && <Text style={styles.tick}>✔</Text>}
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  colors: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.xs},
  color: {
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.hairline,
  },
  round: {borderRadius: TOUCH / 2},
  tick: {fontSize: 18, color: palette.onAccent, textShadowColor: palette.heading, textShadowRadius: 3},
});
