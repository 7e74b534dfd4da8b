import {StyleSheet, View} from 'react-native';
import {AppTitle} from '@/ui/AppTitle';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/** Stands in the place of a screen for administrators; `what` is what only they do there. */
export const NoRight = ({what}: {what: string}) => (
  <View style={styles.screen}>
    <AppTitle />
    <Text size={13} style={styles.refusal}>
      {`只有管理员可以${what}。`}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  refusal: {padding: space.xl, textAlign: 'center', color: palette.muted},
});
