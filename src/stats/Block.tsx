import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';

type BlockProps = {
  title: string;
  /** At the right end of the title. */
  summary?: string;
  /** A touch of the title hides the block. */
  onClose?: () => void;
  /** The long picture goes without marks. */
  isPhotoing?: boolean;
  children: ReactNode;
};

/** A part of the statistics in its box. */
export const Block = ({title, summary, onClose, isPhotoing, children}: BlockProps) => (
  <View style={styles.block}>
    <View style={styles.head}>
      <Pressable
        role="button"
        aria-label={onClose ? `关闭${title}` : title}
        disabled={!onClose}
        onPress={onClose}
        style={styles.title}
      >
        <Text size={12} style={styles.name}>
          {title}
        </Text>
        {onClose && !isPhotoing && (
          <Icon name="MaterialCommunityIcons/close-circle-outline" size={14} color={palette.muted} />
        )}
      </Pressable>
      {summary ? (
        <Text size={12} style={styles.summary}>
          {summary}
        </Text>
      ) : null}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  block: {
    marginTop: space.s,
    paddingBottom: space.xs,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: color.zizDetail.border,
    backgroundColor: palette.surface,
  },
  head: {minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s},
  title: {minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.xs},
  name: {color: palette.heading},
  summary: {flex: 1, marginLeft: space.s, textAlign: 'right', color: palette.accent},
});
