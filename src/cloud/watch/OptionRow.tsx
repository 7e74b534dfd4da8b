import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';

/** Options with their name, which may explain them. */
export const OptionRow = ({label, help, children}: {label: string; help?: string; children: ReactNode}) => (
  <View style={styles.row}>
    <Pressable
      role={help ? 'button' : 'none'}
      aria-label={help && `${label.replace('\n', '')}说明`}
      disabled={!help}
      onPress={() => help && showMessage(help)}
      style={styles.label}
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
  label: {width: 60, minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: 2},
  options: {flex: 1, justifyContent: 'center'},
  line: {minHeight: TOUCH, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  hint: {paddingLeft: 25, paddingBottom: space.xs, color: 'gray'},
});
