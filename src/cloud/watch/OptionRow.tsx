import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';

type OptionRowProps = {
  label: string;
  help?: string;
  /** Many options, which need the whole width. */
  isLong?: boolean;
  children: ReactNode;
};

/** Options with their name, which may explain them. */
export const OptionRow = ({label, help, isLong, children}: OptionRowProps) => (
  <View style={[styles.row, isLong && styles.long]}>
    <Pressable
      role={help ? 'button' : 'none'}
      aria-label={help && `${label}说明`}
      disabled={!help}
      onPress={() => help && showMessage(help)}
      style={[styles.label, !isLong && styles.beside]}
    >
      <Text size={12}>{label}</Text>
      {help && <Icon name="MaterialCommunityIcons/help-circle-outline" size={14} color="gray" />}
    </Pressable>
    <View style={styles.options}>{children}</View>
  </View>
);

/** An option with what belongs to it on one line, which breaks where there is no room. */
export const OptionLine = ({children, hint}: {children: ReactNode; hint?: string}) => (
  <View>
    <View style={styles.line}>{children}</View>
    {hint && (
      <Text size={10} style={styles.hint}>
        {hint}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: space.s,
    paddingVertical: space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.info.border,
  },
  long: {flexDirection: 'column', gap: 0},
  beside: {width: 68},
  label: {minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: 2},
  options: {flexGrow: 1, flexShrink: 1, justifyContent: 'center'},
  line: {minHeight: TOUCH, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  hint: {paddingLeft: 25, paddingBottom: space.xs, color: 'gray'},
});
