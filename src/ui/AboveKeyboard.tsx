import type {ReactNode} from 'react';
import {View} from 'react-native';
import {useKeyboardHeight} from '@/platform/keyboard';
import {isIOS} from '@/platform/system';

/** Android draws the app behind its keyboard. Here it ends above it; iPhones move their lists by themselves. */
export function AboveKeyboard({children}: {children: ReactNode}) {
  const height = useKeyboardHeight();
  return <View style={{flex: 1, paddingBottom: isIOS ? 0 : height}}>{children}</View>;
}
