/*
 * Draws a coloured, pressable button whose label loses the blanks at its ends, both on screen and
 * for screen readers.
 */
import {Pressable, StyleSheet} from 'react-native';
import {Text} from './Text';
import {fixedFontSize, palette} from './theme';

type SwipeButtonProps = {label: string; background: string; onPress: () => void};

/** One of the buttons that a swiped row uncovers; they share its width. */
export const SwipeButton = ({label, background, onPress}: SwipeButtonProps) => (
  <Pressable
    role="button"
    aria-label={label.trim()}
    onPress={onPress}
    style={[styles.button, {backgroundColor: background}]}
  >
    <Text style={styles.label}>{label.trim()}</Text>
  </Pressable>
);

/**
 * With `flex: 1` each button takes an equal part of the row, however long its label is.
 */
const styles = StyleSheet.create({
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  label: {fontSize: fixedFontSize(12), color: palette.onAccent},
});
