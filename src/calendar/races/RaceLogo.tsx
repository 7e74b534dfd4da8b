/*
 * Draws a race's logo in a square of the given size, loading the address by https. A race without
 * a logo gets a placeholder icon at 60% of that size, centred by the box.
 */
import {Image, StyleSheet, View} from 'react-native';
import type {OfficialRace} from '@/types/races';
import {Icon} from '@/ui/Icon';
import {palette} from '@/ui/theme';
import {secureAddress} from './races';

export const RaceLogo = ({race: {logoURL}, size}: {race: OfficialRace; size: number}) => (
  <View style={[styles.logo, {width: size, height: size}]}>
    {logoURL ? (
      <Image source={{uri: secureAddress(logoURL)}} resizeMode="contain" style={StyleSheet.absoluteFill} />
    ) : (
      <Icon name="MaterialIcons/broken-image" size={size * 0.6} color={palette.off} />
    )}
  </View>
);

const styles = StyleSheet.create({logo: {alignItems: 'center', justifyContent: 'center'}});
