import {type ReactNode, useEffect, useRef} from 'react';
import {type ScrollView as NativeScrollView, StyleSheet, View} from 'react-native';
import {CheckBox} from '@/ui/CheckBox';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {takeNews} from './chosenFiles';
import {Notes} from './Notes';

type BatchFormProps = {
  options: ReactNode;
  buttons: ReactNode;
  /** How many files wait for it. When they have come, the first button scrolls into view. */
  chosen?: number;
};

/** The options of a batch over the buttons that start it. */
export function BatchForm({options, buttons, chosen = 0}: BatchFormProps) {
  const page = useRef<NativeScrollView>(null);
  const seen = useRef({from: 0, height: 0});
  const button = useRef(0);

  useEffect(() => {
    if (chosen === 0 || !takeNews()) return;
    const {from} = seen.current;
    const timer = setTimeout(() => {
      const {from: now, height} = seen.current;
      const isScrolling = now !== from;
      const lowest = button.current + TOUCH + space.s - height;
      if (!isScrolling) page.current?.scrollTo({y: Math.min(button.current, Math.max(from, lowest))});
    }, WAIT);
    return () => clearTimeout(timer);
  }, [chosen]);

  return (
    <ScrollView
      ref={page}
      contentContainerStyle={styles.page}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={({nativeEvent}) => {
        seen.current.from = nativeEvent.contentOffset.y;
      }}
      onLayout={({nativeEvent}) => {
        seen.current.height = nativeEvent.layout.height;
      }}
    >
      <View style={styles.box}>{options}</View>
      <View
        style={styles.buttons}
        onLayout={({nativeEvent}) => {
          button.current = nativeEvent.layout.y;
        }}
      >
        {buttons}
      </View>
      <Notes />
    </ScrollView>
  );
}

/** Milliseconds in which a page that was just opened is laid out, and one that the user scrolls has moved. */
const WAIT = 300;

type ChoiceProps = {
  label: string;
  checked: boolean;
  onPress: (isChosen: boolean) => void;
  note?: string;
  warnings?: string[];
};

/** A check box with what is to be known of it. */
export const Choice = ({note, warnings = [], ...box}: ChoiceProps) => (
  <View>
    <CheckBox {...box} height={TOUCH} />
    {note && (
      <Text size={10} style={styles.note}>
        {note}
      </Text>
    )}
    {warnings.map(warning => (
      <Text key={warning} size={10} style={[styles.note, styles.warning]}>
        {warning}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {padding: space.s, gap: space.m},
  box: {
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  buttons: {gap: space.s},
  note: {paddingLeft: 25, paddingBottom: space.xs, color: palette.muted},
  warning: {color: palette.alarm},
});
