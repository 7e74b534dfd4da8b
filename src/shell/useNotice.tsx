import {type ReactNode, useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {CLOSE_ALERT_SECOND} from './Constants';

/** A text over the screen that goes away by itself, or when it is touched: the screen draws it last. */
export function useNotice(): [notice: ReactNode, notify: (text: string) => void] {
  const [text, setText] = useState('');
  const end = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(end.current), []);

  function notify(told: string) {
    clearTimeout(end.current);
    setText(told.trim());
    end.current = setTimeout(() => setText(''), CLOSE_ALERT_SECOND);
  }
  const notice = text && (
    <Pressable aria-label={text} onPress={() => setText('')} style={styles.shade}>
      <Text role="alert" size={16} style={styles.notice}>
        {text}
      </Text>
    </Pressable>
  );
  return [notice, notify];
}

const styles = StyleSheet.create({
  shade: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.shade,
  },
  notice: {
    paddingVertical: space.l,
    paddingHorizontal: space.xl,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: palette.surface,
    color: palette.heading,
  },
});
