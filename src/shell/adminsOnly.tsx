import type {ComponentType} from 'react';
import {StyleSheet, View} from 'react-native';
import {AppTitle} from '@/ui/AppTitle';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {useSettings} from './settings';

/** A screen that only administrators see, however it was opened. */
export const adminsOnly =
  <Props extends object>(Screen: ComponentType<Props>) =>
  (props: Props) =>
    useSettings().isAdmin ? <Screen {...props} /> : <Refusal />;

const Refusal = () => (
  <View style={styles.screen}>
    <AppTitle />
    <Text size={13} style={styles.text}>
      只有管理员可以打开这个画面
    </Text>
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  text: {padding: space.xl, textAlign: 'center', color: palette.muted},
});
