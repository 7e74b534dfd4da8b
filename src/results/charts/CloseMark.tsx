import {Pressable, StyleSheet} from 'react-native';
import {Icon} from '@/ui/Icon';
import {palette, TOUCH} from '@/ui/theme';

/** Hides a widget until its screen builds it anew. */
export const CloseMark = ({onPress}: {onPress: () => void}) => (
  <Pressable role="button" aria-label="关闭" onPress={onPress} style={styles.touch}>
    <Icon name="MaterialCommunityIcons/close" size={16} color={palette.muted} />
  </Pressable>
);

const styles = StyleSheet.create({
  touch: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
