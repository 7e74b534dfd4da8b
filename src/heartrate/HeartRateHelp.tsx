/*
 * Draws a numbered-by-order guide to connecting a heart-rate device, followed by the ways to start
 * a run. HeartRateHelp is the bare content, to be set into another view, and HeartRateHelpPage
 * puts the same content into a ScrollView of its own. Nothing here reads or changes a setting; the
 * steps are fixed text.
 */
import {StyleSheet, View} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {WAYS_TO_RUN, WaysToRun} from './WaysToRun';

/**
 * Shown from top to bottom in this order, and each step builds on the one before: the device is
 * worn and connected before its readings are looked for. The title is also the React key, so two
 * steps can't have the same text.
 */
const STEPS: {title: string; icon: IconName}[] = [
  {title: '戴上您的心率设备。', icon: 'MaterialCommunityIcons/heart-pulse'},
  {title: '前往iPhone设置（建议升级iOS到最新版本）。', icon: 'MaterialCommunityIcons/cog'},
  {
    title: '轻触蓝牙，连接到您的设备。推荐心率带。手表的数据不是每秒同步到[HealthKit]的。',
    icon: 'MaterialCommunityIcons/bluetooth',
  },
  {
    title: '访问[健康App]，并确认每1秒都读到心率数据。如果没有心率，也许要重连，或者重启手机。',
    icon: 'MaterialCommunityIcons/heart',
  },
  {title: '轻触来源并选择Stridon。', icon: 'MaterialCommunityIcons/format-list-checks'},
  {title: '启动[心率]。', icon: 'MaterialCommunityIcons/toggle-switch'},
  {title: 'Stridon[信息]-[一般设置]开启[记录实时心率]。', icon: 'MaterialCommunityIcons/run'},
];

/** How the heart rate gets into the health store, and from there into a run. */
export const HeartRateHelp = () => (
  <View style={styles.page}>
    <View style={styles.box}>
      {STEPS.map(({title, icon}) => (
        <View key={title} style={styles.step}>
          <View style={styles.picture}>
            <Icon name={icon} size={18} color={palette.onAccent} />
          </View>
          <Text size={12} style={styles.title}>
            {title}
          </Text>
        </View>
      ))}
    </View>
    <View style={styles.box}>
      <WaysToRun ways={WAYS_TO_RUN} />
    </View>
  </View>
);

/** The same as a screen. */
export const HeartRateHelpPage = () => (
  <ScrollView>
    <HeartRateHelp />
  </ScrollView>
);

/**
 * The picture takes 30 points and a margin of 10 on either side, 50 in all; the title gets the
 * remaining width through flex and wraps there.
 */
const styles = StyleSheet.create({
  page: {gap: space.m},
  box: {borderWidth: 1, borderRadius: 8, borderColor: palette.line, backgroundColor: palette.surface},
  step: {minHeight: 45, flexDirection: 'row', alignItems: 'center', paddingRight: space.m},
  picture: {
    width: 30,
    height: 30,
    margin: 10,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.accent,
  },
  title: {flex: 1, paddingVertical: space.xs, color: palette.ink},
});
