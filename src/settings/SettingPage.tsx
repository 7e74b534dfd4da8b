/*
 * Shows the settings as a full screen: a title, the rows asked for, and two buttons after them in
 * the same scrolling list. The route's parameters choose the rows, and one form made here serves
 * both the rows and the button for the defaults. Links in the rows swap this page for another
 * screen, while the other button leaves through the function that useLeave gives.
 */
import {StackActions} from '@react-navigation/native';
import {useRef} from 'react';
import {type ScrollView as NativeScrollView, StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {color, space, TOUCH} from '@/ui/theme';
import {linkParams} from './links';
import {Setting, useSettingForm} from './Setting';

/** The settings on a page of their own. */
export function SettingPage({
  navigation,
  route: {params = {}},
}: ScreenProps<'SettingPage' | 'GotoSettingPage'>) {
  // Opened without parameters, params is {}, so all three names are undefined and nothing is asked
  // for. What stays in wanted goes to Setting unchanged.
  const {description, from, callbackOnSetting, ...wanted} = params;
  const leave = useLeave();
  // Null until the list is mounted, hence the ?. in toEnd. That runs at each change of the
  // content's size, so rows that are laid out late don't leave the list short of its end.
  const list = useRef<NativeScrollView>(null);
  const form = useSettingForm({
    callbackOnSetting,
    // The linked screen takes this page's entry in the stack, so going back from there doesn't
    // return to this form.
    goTo: screen => navigation.dispatch(StackActions.replace(screen, linkParams(screen, 'page'))),
  });
  // Who comes from the statistics looks for their rows, which are the last.
  const toEnd = () => from === 'MAIN_TAB' && list.current?.scrollToEnd({animated: false});
  return (
    <View style={styles.screen}>
      <AppTitle title={description} />
      <ScrollView ref={list} onContentSizeChange={toEnd} keyboardShouldPersistTaps="handled">
        <Setting {...wanted} {...(from === 'INFO_LIST' && {resultStatisticsSwitch: true})} form={form} />
        <View style={styles.buttons}>
          <View style={styles.button}>
            <GradientButton
              icon="MaterialCommunityIcons/checkbox-marked-outline"
              label="保存&返回"
              height={TOUCH}
              onPress={leave}
            />
          </View>
          <View style={styles.button}>
            <GradientButton
              icon="MaterialCommunityIcons/cog-outline"
              label="缺省设置"
              height={TOUCH}
              onPress={() => form.defaultConfig()}
            />
          </View>
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.info.bg},
  buttons: {flexDirection: 'row', gap: space.m, marginBottom: 2 * space.xl, padding: space.m},
  button: {flex: 1},
});
