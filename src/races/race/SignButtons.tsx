import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {GradientButton} from '@/ui/GradientButton';
import {GradientProgress} from '@/ui/GradientProgress';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {race} from './index';
import {type RaceState, signsOf} from './state';

const SIDE = 64;
const HEIGHT = 70;

/** Records the sign that comes next; beside it, what helps after a press too many or too few. */
export function SignButtons({run}: {run: RaceState}) {
  const {line, curK, locked, disabled, target} = run;
  const {width} = useWindow();
  const signs = signsOf(target.distance);

  const undo = () =>
    showMessage(`\r\n确定   ${signs[curK - 2].name}   的记录是误操作吗?`, [
      {text: '不', style: 'cancel'},
      {text: 'YES我一会儿重新记录时间', onPress: () => race.press({button: 'undo'})},
    ]);
  const skip = () =>
    showMessage(`\r\n确定错过了   ${curK}km   的公里牌吗?`, [
      {text: '不', style: 'cancel'},
      {text: 'YES错过了公里牌', onPress: () => race.press({button: 'skip'})},
    ]);
  const side = {
    width: SIDE,
    height: HEIGHT,
    iconSize: 26,
    color1: '#3c5a99',
    progressColor: color.zizRun.trackColor,
  };
  return (
    <View>
      <View style={styles.row}>
        <GradientProgress
          {...side}
          name="撤销上一个公里牌"
          icon="MaterialCommunityIcons/minus"
          disabled={curK === 1 || locked}
          onPress={undo}
        />
        <GradientButton
          width={width - 2 * (SIDE + space.m + space.s)}
          height={HEIGHT}
          fontSize={fixedFontSize(30)}
          color1={color.zizRun.run}
          label={`过${signs[curK - 1].name}`}
          disabled={!line || locked || disabled}
          onPress={() => race.press({button: 'sign'})}
        />
        <GradientProgress
          {...side}
          name="错过公里牌"
          icon="MaterialCommunityIcons/plus"
          disabled={!line || curK === signs.length || locked}
          onPress={skip}
        />
      </View>
      {locked && (
        <View style={styles.locked}>
          <Text size={14} style={styles.text}>
            锁定中，按左上角{' '}
          </Text>
          <Icon name="MaterialCommunityIcons/lock-open-variant" size={18} color="yellow" />
          <Text size={14} style={styles.text}>
            {' '}
            解锁
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between'},
  locked: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingTop: space.s},
  text: {color: color.zizRun.font},
});
