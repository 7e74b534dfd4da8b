import type {ComponentType} from 'react';
import {StyleSheet, View} from 'react-native';
import {AppTitle} from './AppTitle';
import {GradientButton} from './GradientButton';
import {Loading} from './Loading';
import {loadLater, type WaitingProps} from './loadLater';
import {Text} from './Text';
import {space, TOUCH} from './theme';

/** A screen whose code loads when it is first opened. One inside another screen (a tab) goes without a title bar. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  {canTilte = true} = {},
) =>
  loadLater<Props>(load, ({failed, retry}: WaitingProps) =>
    failed ? (
      <View style={styles.page}>
        {canTilte && <AppTitle />}
        <View style={styles.message}>
          <Text size={14}>页面没能打开，请检查网络。</Text>
          <GradientButton label="重试" width={120} height={TOUCH} onPress={retry} />
        </View>
      </View>
    ) : (
      <Loading canTilte={canTilte} />
    ),
  );

const styles = StyleSheet.create({
  page: {flex: 1},
  message: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l},
});
