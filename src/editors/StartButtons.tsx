import {StyleSheet, View} from 'react-native';
import {GradientButton} from '@/ui/GradientButton';
import type {IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

type StartButtonsProps = {
  /** The workout has a distance, and its last repeat block an end. */
  hasDistance: boolean;
  isBlockOpen: boolean;
  isLocked: boolean;
  onLock: () => void;
  onSplit: () => void;
  onRun: () => void;
  /** Leads from the workout of an event to its sign-up. */
  onSignUp?: () => void;
};

/** What can be done with the finished workout, or what is missing before it can be run. */
export function StartButtons({
  hasDistance,
  isBlockOpen,
  isLocked,
  onLock,
  onSplit,
  onRun,
  onSignUp,
}: StartButtonsProps) {
  const missing = (!hasDistance && '请修改距离') || (isBlockOpen && '请结束重复');
  return (
    <View style={styles.row}>
      {isLocked ? (
        <Button icon="MaterialCommunityIcons/pencil" label="  编辑" onPress={onLock} />
      ) : (
        <Button icon="MaterialCommunityIcons/lock" label="  锁定" onPress={onLock} />
      )}
      {missing ? (
        <Text size={13} style={styles.missing}>
          {missing}
        </Text>
      ) : (
        !isLocked && <Button icon="MaterialCommunityIcons/call-split" label=" 细分计划" onPress={onSplit} />
      )}
      <Button icon="MaterialCommunityIcons/run" label="  跑步" disabled={Boolean(missing)} onPress={onRun} />
      {onSignUp && (
        <Button
          icon="MaterialCommunityIcons/exit-run"
          label="黑练报名"
          disabled={Boolean(missing)}
          onPress={onSignUp}
        />
      )}
    </View>
  );
}

const Button = (props: {icon: IconName; label: string; disabled?: boolean; onPress: () => void}) => (
  <GradientButton width={100} height={40} {...props} />
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: space.xs,
    paddingTop: space.s,
  },
  missing: {color: palette.alarm},
});
