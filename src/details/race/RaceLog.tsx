import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {boxStyles} from '@/results/charts/boxStyles';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';

/** All that was pressed in the race, folded up to its first line. */
export function RaceLog({lines = [], isPhotoing}: {lines?: unknown[]; isPhotoing: boolean}) {
  const [isOpen, setIsOpen] = useState(false);
  if (lines.length === 0) return null;
  return (
    <View style={[boxStyles.box, styles.log]}>
      <Text size={11} style={styles.lines}>
        {isOpen ? lines.join('\n') : `${lines[0]}......`}
      </Text>
      {!isPhotoing && (
        <Pressable
          role="button"
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.toggle}
        >
          <Icon name={`Entypo/chevron-small-${isOpen ? 'up' : 'down'}`} size={16} color={palette.muted} />
          <Text size={11} style={styles.lines}>
            {isOpen ? '折叠' : '展开'}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  log: {flexDirection: 'row', alignItems: 'flex-start', paddingLeft: space.s},
  lines: {flexShrink: 1, flexGrow: 1, paddingVertical: space.m, color: color.raceDetail.log},
  toggle: {
    flexDirection: 'row',
    minWidth: 64,
    minHeight: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
