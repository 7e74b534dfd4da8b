/*
 * Decides at render what a screen may show: with isAdmin set the children come back unwrapped,
 * otherwise a full page with the given title and a one-line notice stands in, and the children
 * aren't mounted at all.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import {AppTitle} from '@/ui/AppTitle';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/** Shows its content to administrators, however the screen was opened. */
export const AdminsOnly = ({title, children}: {title?: string; children: ReactNode}) =>
  useSettings().isAdmin ? (
    children
  ) : (
    <View style={styles.screen}>
      <AppTitle title={title} />
      <Text size={13} style={styles.text}>
        只有管理员可以打开这个画面
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  text: {padding: space.l, textAlign: 'center'},
});
