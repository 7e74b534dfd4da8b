import {StyleSheet, View} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

const CORRECTIONS =
  '在下个画面，点击右上角的时钟图标，可矫正发令枪时间、过线时间、KM数。 熟悉操作时，可修改KM数到最后1km，再点击过最后1km的按钮之后，就可以长按结束了。';

/** What a pace-setter has to know before the race. */
export const RaceHelp = () => (
  <View style={styles.box}>
    <Text size={13} style={styles.warning}>
      为比赛的配速员Stridon量身定制，不适合平时训练使用。 一旦开跑，使命必达！
      必须手工记录所有公里牌之后，才能结束。没结束前，即便重新启动也会恢复运行，等8小时比赛关门，也会自动结束。
    </Text>
    <Text size={13} style={styles.text}>
      要在发令枪响、过起跑线、各公里牌时，<Text style={styles.warning}>手工</Text>操作App。
      App在给出快慢误差的同时，自动计算之后的理论配速。并记录比赛数据，便于赛后分析
      {'\n\n'}免去因晚起跑和中途的误差，而带来的计算问题
      {'\n'}把计算交给StridonApp，兔子可集中精力去服务跑者
      {'\n'}用Stridon App，把计时牌抓在手中，精准控制每1km
      {'\n\n'}⚠️请务必在赛前，熟练操作⚠️
      {'\n'}⚠️比赛兔子专用，不用GPS！可开飞行模式⚠️
    </Text>
    <Hint icon="MaterialCommunityIcons/lock-open-variant" text="自动锁定后，需要点击左上角的开锁图标来解锁" />
    <Hint icon="MaterialCommunityIcons/lock" text="也可手工点击左上角的锁图标来锁定画面" />
    <Hint icon="MaterialCommunityIcons/clock-outline" text={CORRECTIONS} />
  </View>
);

const Hint = ({icon, text}: {icon: IconName; text: string}) => (
  <View style={styles.hint}>
    <Icon name={icon} size={18} color={palette.accent} />
    <Text size={13} style={[styles.text, styles.wide]}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  box: {gap: space.m, padding: space.m, borderWidth: 1, borderRadius: 8, borderColor: palette.line},
  warning: {color: palette.alarm},
  text: {color: palette.ink},
  hint: {flexDirection: 'row', gap: space.s},
  wide: {flex: 1},
});
