import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {color} from '@/ui/theme';

/** Stands in place of the buttons once the run is over. */
export const Saving = () => (
  <Text size={20} style={styles.text}>
    正在保存……
  </Text>
);

const styles = StyleSheet.create({text: {color: color.zizRun.font}});
