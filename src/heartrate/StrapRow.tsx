import {Pressable, StyleSheet, View} from 'react-native';
import type {Strap} from '@/platform/strap';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import type {HeartRateNow} from './heartRate';
import type {StrapStatus} from './strap';

const MESSAGES: Partial<Record<StrapStatus, string>> = {
  scaning: '搜索中...',
  connecting: '连接中...',
  connected: '等待数据...',
  monitoring: '✔\uFE0F',
};

/** What becomes of a strap at the moment. */
export const statusToMessage = (strap: Strap, {connectId, status}: HeartRateNow): string =>
  (connectId === strap.id && MESSAGES[status]) || '';

type StrapRowProps = {
  strap: Strap;
  message: string;
  isInvitation?: boolean;
  height: number;
  onPress: () => void;
};

/** A strap with its name, its id and what becomes of it. */
export const StrapRow = ({strap, message, isInvitation = false, height, onPress}: StrapRowProps) => (
  <Pressable
    role="button"
    aria-label={`${strap.name} ${message}`.trim()}
    onPress={onPress}
    style={({pressed}) => [styles.row, {minHeight: height}, pressed && styles.pressed]}
  >
    <View style={styles.names}>
      <Text size={15} numberOfLines={1} style={styles.name}>
        {strap.name}
      </Text>
      <Text size={9} numberOfLines={1} style={styles.id}>
        {strap.id}
      </Text>
    </View>
    <Text size={13} style={{color: isInvitation ? palette.alarm : palette.accent}}>
      {message}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  pressed: {backgroundColor: palette.raised},
  names: {flex: 1},
  name: {color: palette.heading},
  id: {color: palette.muted},
});
