import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/** Tells which screens lead to a run that reads the heart rate. */
export const WaysToRun = ({ways}: {ways: readonly string[]}) => (
  <Text size={11} style={styles.text}>
    {['可以通过如下画面流程，进入读取心率的跑步界面：', ...ways].join('\n')}
  </Text>
);

export const WAYS_TO_RUN = [
  '[跑步]-[ZIZ-训练计划]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-5k成绩分组]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-完赛成绩分组]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-自由设定配速]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-无配速计划]-[跑步]',
  '[跑步]-[赛道-马拉松比赛]-[编辑比赛目标]-[马拉松 Stridon]',
];

const styles = StyleSheet.create({text: {padding: space.m, lineHeight: 20, color: palette.muted}});
