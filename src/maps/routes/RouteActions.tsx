/*
 * Lays out a caller's list of actions as round icon buttons with captions, five to a row. It keeps
 * no state: the order, the look and what a tap does come from the list it gets.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

/**
 * The label is caption, spoken name and React key in one, so two actions of a list must not share
 * it. isMain fills the circle with the accent colour.
 */
export type RouteAction = {label: string; icon: IconName; isMain?: boolean; onPress: () => void};

/** What can be done with a route, in as many rows as it takes. */
export const RouteActions = ({actions}: {actions: RouteAction[]}) => (
  <View style={styles.rows}>
    {actions.map(({label, icon, isMain, onPress}) => (
      <Pressable
        key={label}
        role="button"
        aria-label={label}
        onPress={onPress}
        style={({pressed}) => [styles.action, pressed && styles.pressed]}
      >
        <View style={[styles.face, isMain && styles.main]}>
          <Icon name={icon} size={20} color={isMain ? palette.onAccent : palette.accent} />
        </View>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </Pressable>
    ))}
  </View>
);

/**
 * A width of 20% makes the sixth action wrap into a second row.
 */
const styles = StyleSheet.create({
  rows: {flexDirection: 'row', flexWrap: 'wrap', paddingVertical: space.s, rowGap: space.s},
  action: {width: '20%', alignItems: 'center', gap: 3},
  pressed: {opacity: 0.5},
  face: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.raised,
  },
  main: {backgroundColor: palette.accent},
  label: {fontSize: 10, color: palette.ink},
});
