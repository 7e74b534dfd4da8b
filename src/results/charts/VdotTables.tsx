/*
 * Shows a round VDOT badge and a box with two tables side by side, race predictions and training
 * paces. Nothing here holds state: whether the box is open is the caller's to keep, and taps on
 * the badge are handed back to it. Only a tap on a training name is dealt with here, by a message.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {getTrainPaceMsg, type VdotResult} from '@/plans/vdot';
import {showMessage} from '@/platform/message';
import {Icon} from '@/ui/Icon';
import {Table} from '@/ui/Table';
import {Text} from '@/ui/Text';
import {color, palette, TOUCH} from '@/ui/theme';
import {boxStyles} from './boxStyles';

/**
 * isOpen only turns the chevron and sets aria-expanded; the badge does not flip it, so the caller
 * must do that in onPress.
 */
type VdotBadgeProps = {vdot: number | ''; isOpen: boolean; onPress: () => void};

/** Opens and closes the predictions. */
export const VdotBadge = ({vdot, isOpen, onPress}: VdotBadgeProps) => (
  <Pressable role="button" aria-expanded={isOpen} onPress={onPress} style={styles.badge}>
    <Text style={styles.badgeText}>{`VDOT\r\n${vdot}`}</Text>
    <Icon
      name={`MaterialCommunityIcons/chevron-${isOpen ? 'up' : 'down'}`}
      size={12}
      color={palette.onAccent}
    />
  </Pressable>
);

/**
 * The badge in the head is fixed as open, and its tap calls onClose. Predictions without a time,
 * or with visiable off, are left out, while the training paces are all listed.
 */
type VdotTablesProps = {vdot: VdotResult; onClose: () => void};

/** Race times and training paces that go with a VDOT. */
export const VdotTables = ({vdot: {vot, timeList, trainPaceList}, onClose}: VdotTablesProps) => (
  <View style={boxStyles.box}>
    <View style={[boxStyles.head, styles.head]}>
      <Text size={12} style={boxStyles.title}>{`即时跑力(VDOT)\u3000 ${vot}`}</Text>
      <VdotBadge vdot={vot} isOpen onPress={onClose} />
    </View>
    <View style={styles.tables}>
      <View style={styles.times}>
        <Table
          columns={[1, 1.2, 1]}
          rowHeight={TOUCH + 1}
          head={['', '预测成绩', '配速']}
          rows={timeList
            .filter(({time, visiable}) => time && visiable)
            .map(({name, time, pace}) => [name, time, pace])}
        />
      </View>
      <View style={styles.paces}>
        <Table
          columns={[1, 1.4]}
          rowHeight={TOUCH + 1}
          head={['训练类型', '训练配速']}
          rows={trainPaceList.map(({name, pace}) => [<TrainingName key={name} name={name} />, pace])}
        />
      </View>
    </View>
  </View>
);

/**
 * The name is label, title argument of the message and key for getTrainPaceMsg at once, so a
 * changed wording also changes what is looked up.
 */
const TrainingName = ({name}: {name: string}) => (
  <Pressable
    role="button"
    onPress={() => showMessage(getTrainPaceMsg(name), undefined, name)}
    style={styles.name}
  >
    <Text size={12} style={styles.nameText}>
      {name}
    </Text>
  </Pressable>
);

/**
 * Half of TOUCH as radius makes the badge a circle. The tables share the width 3 to 2.5: of 550,
 * 300 and 250.
 */
const styles = StyleSheet.create({
  badge: {
    width: TOUCH,
    height: TOUCH,
    borderRadius: TOUCH / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.zizDetail.hightLightFont,
  },
  badgeText: {color: palette.onAccent, fontSize: 10, lineHeight: 12, textAlign: 'center'},
  head: {justifyContent: 'space-between'},
  tables: {flexDirection: 'row'},
  times: {flex: 3},
  paces: {flex: 2.5, borderLeftWidth: 1, borderColor: color.zizDetail.border},
  name: {height: TOUCH, justifyContent: 'center'},
  nameText: {textAlign: 'center', textDecorationLine: 'underline', color: color.zizDetail.font},
});
