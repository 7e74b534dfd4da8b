import type {ReactNode} from 'react';
import {Modal, Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useKeyboardHeight} from '@/platform/keyboard';
import {isIOS} from '@/platform/system';
import {Icon} from './Icon';
import {InPopup} from './inPopup';
import {Text} from './Text';
import {palette, space, TOUCH} from './theme';
import {useWindow} from './window';

type PopupProps = {
  visible: boolean;
  title?: string;
  /** Called by a touch outside, the close icon and the back key; without it the popup stays until it is hidden. */
  onClose?: () => void;
  /** At most what the system's bars and the keyboard leave; as high as its content when left out. */
  width?: number;
  height?: number;
  /** Lies at the lower edge, where the thumb is. */
  atBottom?: boolean;
  /** A button beside the title. */
  corner?: ReactNode;
  children: ReactNode;
};

/** A box over the screen. */
export function Popup({
  visible,
  title,
  onClose,
  width = 290,
  height,
  atBottom,
  corner,
  children,
}: PopupProps) {
  const window = useWindow();
  const {top, bottom} = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  // react-native-web keeps a place in the page even for a closed one.
  if (!visible) return null;
  // An iPhone's keyboard lies over the bar, Android's stands on it.
  const under = isIOS ? Math.max(keyboard, bottom) : keyboard + bottom;
  const room = {paddingTop: top + space.xs, paddingBottom: under + space.xs};
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose ?? (() => {})}>
      <View style={[styles.screen, atBottom && styles.low, room]}>
        <Pressable aria-hidden tabIndex={-1} disabled={!onClose} onPress={onClose} style={styles.outside} />
        <View style={[styles.box, {width: Math.min(width, window.width - 2 * space.xs), height}]}>
          {title && (
            <View style={styles.head}>
              <Text title role="heading" numberOfLines={1} style={styles.title}>
                {title}
              </Text>
              {corner && <View style={styles.corner}>{corner}</View>}
              {onClose && (
                <Pressable role="button" aria-label="关闭" onPress={onClose} style={styles.close}>
                  <Icon name="MaterialCommunityIcons/close-circle-outline" size={30} color={palette.muted} />
                </Pressable>
              )}
            </View>
          )}
          <InPopup value={true}>{children}</InPopup>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  low: {justifyContent: 'flex-end'},
  outside: {position: 'absolute', inset: 0, backgroundColor: palette.shade},
  box: {flexShrink: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: palette.surface},
  head: {height: TOUCH + space.xs, justifyContent: 'center'},
  title: {marginHorizontal: TOUCH + space.xs, textAlign: 'center', fontSize: 17},
  corner: {position: 'absolute', left: space.xs},
  close: {
    position: 'absolute',
    right: space.xs,
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
