import {StyleSheet} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/** Stands in the place of an empty list and says which button fills it. */
export const EmptyBox = ({before, icon, after}: {before: string; icon: IconName; after: string}) => (
  <Text size={13} style={styles.box}>
    {`这里空空如也\r\n${before}`}
    <Icon name={icon} size={16} color={palette.muted} />
    {`${after}\r\n`}
  </Text>
);

const styles = StyleSheet.create({
  box: {
    margin: space.m,
    padding: space.l,
    lineHeight: 24,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    color: palette.muted,
  },
});
