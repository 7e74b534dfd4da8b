import {StyleSheet, View} from 'react-native';
import type {EntryRecord} from '@/types/catalog';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {space, TOUCH} from '@/ui/theme';

type Marks = Required<Pick<EntryRecord, 'isStridon' | 'isCancel' | 'isCheckIn'>>;
type ActForMemberProps = {
  entry: EntryRecord;
  onAct: (entry: EntryRecord, marks: Marks) => void;
  onClose: () => void;
};

/** What an administrator can do in a member's place. */
export function ActForMember({entry, onAct, onClose}: ActForMemberProps) {
  const [isStridon, isCancel, isCheckIn] = [!!entry.isStridon, !!entry.isCancel, !!entry.isCheckIn];
  const actions: [label: string, marks: Marks][] = [
    [isStridon ? '取消Stridon' : '做Stridon', {isStridon: !isStridon, isCancel, isCheckIn}],
    [isCancel ? '取消请假' : '代请假', {isStridon, isCancel: !isCancel, isCheckIn: false}],
    [isCheckIn ? '取消签到' : '代签到', {isStridon, isCancel: false, isCheckIn: !isCheckIn}],
  ];
  return (
    <Popup visible title="Stridon" onClose={onClose}>
      <View style={styles.column}>
        <Text size={14} style={styles.question}>{`确定要替[${entry.userName}]操作吗?`}</Text>
        {actions.map(([label, marks]) => (
          <GradientButton key={label} label={label} height={TOUCH} onPress={() => onAct(entry, marks)} />
        ))}
        <GradientButton label="取消" height={TOUCH} color1="gray" onPress={onClose} />
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  column: {gap: space.s, padding: space.l},
  question: {marginBottom: space.s, textAlign: 'center'},
});
