/*
 * Sets its children in a rounded, bordered box and puts a small heading above them when a title is
 * given; it keeps no state and leaves the layout inside to the children.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';

/** A box for what belongs together. */
export const Frame = ({title, children}: {title?: string; children: ReactNode}) => (
  <View style={styles.frame}>
    {title && (
      <Text size={12} role="heading" style={styles.title}>
        {title}
      </Text>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.info.border,
    backgroundColor: palette.surface,
  },
  title: {color: palette.muted},
});
