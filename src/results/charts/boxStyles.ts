import {StyleSheet} from 'react-native';
import {color, palette, space, TOUCH} from '@/ui/theme';

/** The boxes in which result details show their widgets. */
export const boxStyles = StyleSheet.create({
  box: {
    borderWidth: 1,
    borderRadius: 6,
    borderColor: color.zizDetail.border,
    backgroundColor: palette.surface,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH,
    paddingHorizontal: space.s,
    gap: space.xs,
  },
  title: {color: color.zizDetail.hightLightFont},
});
