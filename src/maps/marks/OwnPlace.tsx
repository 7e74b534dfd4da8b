/*
 * Draws the round blue dot, rimmed in white, that marks the user's own position on a map.
 */
import {StyleSheet, View} from 'react-native';

/** Stands where the user is. */
export const OwnPlace = () => <View style={styles.dot} />;

const styles = StyleSheet.create({
  dot: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 3,
    borderColor: 'white',
    backgroundColor: '#2b8cff',
    boxShadow: '0 0 4px #0008',
  },
});
