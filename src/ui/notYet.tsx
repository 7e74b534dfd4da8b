import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {palette, space} from './theme';

/** Stands in the place of a tab that this version doesn't have yet. */
export const notYet = (what: string) => () => (
  <View style={styles.page}>
    <Text size={15} style={styles.text}>
      {what}还没有做好，会在以后的版本里出现。
    </Text>
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl},
  text: {textAlign: 'center', color: palette.muted},
});
