/*
 * Shows the fixed instructions for timing laps in a popup; the OK button closes it through the
 * same callback as the popup itself.
 */
import {StyleSheet} from 'react-native';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {space, TOUCH} from '@/ui/theme';

/**
 * The lines describe what the lap buttons do, so a change to those has to be followed here.
 * One-digit numbers start with a space to stand level with the two-digit ones.
 */
const LINES = [
  ' 1.只能操作最近3圈的计时',
  ' 2.白色按钮1个，浅灰色按钮2个',
  ' 3.除了开始3圈/最后3圈，白色一直剧中',
  ' 4.每个按钮记录对应圈的时间',
  ' 5.每次记录后，按钮自动变成最新的3圈',
  ' 6.按钮文字：圈 距离 分段时间 分段配速',
  ' 7.白色按钮的时间 = 当前圈消耗的时间',
  ' 8.正常情况，只需点触白色，记录当前圈',
  ' 9.操作失误时，长按浅灰色来补救',
  '10.运动员没到，提前按了白色，可长按白色左边的浅灰色来重新记录',
  '11.运动员过了，忘记按白色，就等下一圈，长按白色右边的浅灰色',
  '12.如有半圈，则包括在第1圈内计时',
  '13.最后1圈，只有1次操作机会',
  '14.把音量开大，会播报号码/昵称/圈数',
  '15.若语音消失，重启APP，会保留现场',
];

/** How the lap buttons work. */
export const TrackHelp = ({onClose}: {onClose: () => void}) => (
  <Popup visible title="计时操作说明" width={340} onClose={onClose}>
    <ScrollView contentContainerStyle={styles.content}>
      <Text size={13}>{LINES.join('\n')}</Text>
      <GradientButton label="OK" height={TOUCH} onPress={onClose} />
    </ScrollView>
  </Popup>
);

const styles = StyleSheet.create({content: {padding: space.l, paddingTop: 0, gap: space.l}});
