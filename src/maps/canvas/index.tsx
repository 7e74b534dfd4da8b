/*
 * Hands out the map's component through `loadLater` and a dynamic import, so that its code can
 * load apart from the screens that use it. Until then a plain view fills the room, with a button
 * to retry once loading has failed.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {loadLater, type WaitingProps} from '@/ui/loadLater';
import {Text} from '@/ui/Text';
import {palette} from '@/ui/theme';

/** The engine takes much code: whatever stands round a map is there before it. */
export const MapCanvas = loadLater(
  async () => (await import('./MapCanvas')).MapCanvas,
  ({failed, retry}: WaitingProps) => (
    <View style={styles.ground}>
      {failed && (
        <Pressable role="button" onPress={retry} style={styles.retry}>
          <Text style={styles.text}>地图没能打开，请检查网络。{'\n'}点这里重试</Text>
        </Pressable>
      )}
    </View>
  ),
);

const styles = StyleSheet.create({
  ground: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#e8ecef'},
  retry: {padding: 20},
  text: {textAlign: 'center', fontSize: 14, color: palette.ink},
});
