/*
 * Draws a round picture from base64 JPEG data, or an icon on the same circle when isSmallPicture
 * declines the text. At the default size of 25 the radius is 12.5 and the icon 17.5.
 */
import {Image, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {palette} from '@/ui/theme';
import {isSmallPicture} from './isSmallPicture';

/** A member's small picture, or a person where there is none. */
export const Avatar = ({avatar = '', size = 25}: {avatar?: string; size?: number}) => (
  <View style={[styles.circle, {width: size, height: size, borderRadius: size / 2}]}>
    {isSmallPicture(avatar) ? (
      <Image source={{uri: `data:image/jpeg;base64,${avatar}`}} style={{width: size, height: size}} />
    ) : (
      <Icon name="MaterialCommunityIcons/account" size={size * 0.7} color={palette.muted} />
    )}
  </View>
);

/**
 * Hiding the overflow cuts the square image to the circle.
 */
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: palette.aside,
  },
});
