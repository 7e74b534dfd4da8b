/*
 * Draws a centred heading on a strip of its own colour; the strip has a least height and no fixed
 * one, so larger text makes it grow.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {color, palette} from '@/ui/theme';

/** The bar that opens a section. */
export const InfoBlock = ({title}: {title: string}) => (
  <View style={styles.bar}>
    <Text size={10} role="heading" style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  bar: {minHeight: 18, justifyContent: 'center', backgroundColor: palette.raised},
  title: {paddingVertical: 3, textAlign: 'center', color: color.topic.memo},
});
