import {StyleSheet} from 'react-native';
import {Icon, type IconName} from './Icon';
import {Text} from './Text';
import {palette, space} from './theme';

type EmptyBoxProps = {
  text: string;
  /** The sign of a button, and what follows it. */
  icon?: IconName;
  after?: string;
  isCentered?: boolean;
};

/** Stands in the place of an empty list and tells how it is filled. */
export const EmptyBox = ({text, icon, after, isCentered}: EmptyBoxProps) => (
  <Text size={13} style={[styles.box, isCentered && styles.centered]}>
    {text}
    {icon && <Icon name={icon} size={16} color={palette.muted} />}
    {after}
  </Text>
);

const styles = StyleSheet.create({
  box: {
    margin: space.m,
    padding: space.l,
    lineHeight: 24,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    color: palette.muted,
  },
  centered: {textAlign: 'center'},
});
