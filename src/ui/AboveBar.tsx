import type {ReactNode} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** Phones draw the app behind the bar at their lower edge. Here it ends above it. */
export function AboveBar({children}: {children: ReactNode}) {
  const {bottom} = useSafeAreaInsets();
  return <View style={{flex: 1, paddingBottom: bottom}}>{children}</View>;
}
