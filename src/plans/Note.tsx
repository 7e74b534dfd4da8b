import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/** A framed remark. */
export const Note = ({text}: {text: string}) => (
  <Text size={12} selectable style={styles.note}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  note: {
    margin: space.m,
    padding: space.m,
    lineHeight: 22,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    color: palette.muted,
    textAlign: 'center',
  },
});
