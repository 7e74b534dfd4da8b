import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {color} from '@/ui/theme';

/** Fills the screen with the seconds that are left before the start. */
export const CountDown = ({second}: {second: number}) => (
  <LinearGradient colors={[color.zizRun.bg, color.zizRun.bg2]} style={styles.screen}>
    <Text title size={200} style={styles.second}>
      {second}
    </Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  second: {color: color.zizRun.font},
});
