/*
 * Lays a dashed cross with a ring in its middle over the whole parent. Touches pass through to
 * what lies beneath. The two lines are placed absolutely, so they take no room in the layout that
 * centres the ring.
 */
import {StyleSheet, View} from 'react-native';
import {palette} from '@/ui/theme';

/** Marks the middle of the map under it. */
export const CrossHair = () => (
  <View style={styles.area}>
    <View style={[styles.line, styles.across]} />
    <View style={[styles.line, styles.down]} />
    <View style={styles.middle} />
  </View>
);

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  line: {position: 'absolute', borderStyle: 'dashed', borderColor: palette.accent},
  across: {left: 0, right: 0, top: '50%', borderTopWidth: 1},
  down: {top: 0, bottom: 0, left: '50%', borderLeftWidth: 1},
  middle: {width: 10, height: 10, borderRadius: 5, borderWidth: 2, borderColor: palette.accent},
});
