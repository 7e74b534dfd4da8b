/*
 * Turns the description of a calculator into a page: input rows, buttons, result rows, tables, an
 * optional picture button and notes, in that order. Texts and results live in a sheet, either one
 * of the page's own or one shared between tabs, and `useCalculator` supplies the actions that work
 * on it. On each render the calculator's functions are asked anew with the current `texts` and
 * `found`, so they should be quick and change nothing. `Rows` and `CalculatorTable` get the same
 * texts and actions, which lets a table contain fields as well.
 */
import {Keyboard, StyleSheet, View} from 'react-native';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {useLongPicture} from '@/shell/useLongPicture';
import {useNotice} from '@/shell/useNotice';
import type {ToolPageParams} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {CalculatorTable} from './CalculatorTable';
import type {Calculator, Note} from './calculator';
import {BUTTONS, Rows} from './Pieces';
import {type Sheet, startTexts, useCalculator, useSheet} from './useCalculator';

/**
 * `Found` is what a calculation leaves behind for drawing. It ties the calculator to its sheet, so
 * a sheet with results of another type doesn't compile.
 */
type CalculatorPageProps<Found> = {
  calculator: Calculator<Found>;
  params?: ToolPageParams;
  /** Stands inside a screen that has a title bar. */
  isTab?: boolean;
  /** Shared with other pages, in place of texts and results of its own. */
  sheet?: Sheet<Found>;
};

/** Draws any calculator from its description. */
export function CalculatorPage<Found>({
  calculator,
  params = {},
  isTab = false,
  sheet,
}: CalculatorPageProps<Found>) {
  // Made even when a `sheet` is passed in, because a hook can't be called conditionally. In that
  // case it is simply not used.
  const own = useSheet<Found>(() => startTexts(calculator, params));
  const used = sheet ?? own;
  const {texts, found} = used.shown;
  const [notice, notify] = useNotice();
  const picture = useLongPicture('jpg');

  const actions = useCalculator(calculator, used, notify);
  // The scroll view lets a button take its tap while the keyboard is up
  // (`keyboardShouldPersistTaps`), so the keyboard doesn't close by itself and is dismissed here,
  // after the action.
  const press = (action: () => void) => () => {
    action();
    Keyboard.dismiss();
  };

  const shown = {texts, actions};
  // The title bar lies outside `picture.area`, so the description is drawn into that area as a
  // heading, but only while the picture is being made. `collapsable={false}` keeps Android from
  // dropping the plain view that the ref needs.
  return (
    <View style={styles.screen}>
      {!isTab && <AppTitle title={params.description} />}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Rows rows={calculator.rows(texts, found)} {...shown} />
        {!calculator.hasNoButtons && (
          <View style={styles.buttons}>
            <Button label={BUTTONS.calculate} icon="Ionicons/calculator" onPress={press(actions.calculate)} />
            <Button
              label={BUTTONS.clear}
              icon="MaterialCommunityIcons/eraser"
              onPress={press(actions.clear)}
            />
          </View>
        )}
        <Rows areResults rows={calculator.results?.(texts, found) ?? []} {...shown} />
        <View ref={picture.area} collapsable={false} style={styles.tables}>
          {picture.isPhotoing && (
            <Text title size={14} style={styles.heading}>
              {params.description}
            </Text>
          )}
          {calculator.tables?.(texts, found).map((table, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a table is its place
            <CalculatorTable key={at} table={table} {...shown} />
          ))}
        </View>
        {calculator.hasPicture && (
          <Button label="生成长图" icon="FontAwesome/file-image-o" onPress={picture.takeScreenShot} />
        )}
        {calculator.notes?.(texts, found).map((note, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a note is its place
          <NoteBox key={at} note={note} />
        ))}
      </ScrollView>
      {notice}
      <LoadingDialog visible={picture.isPhotoing} message="正在处理..." />
    </View>
  );
}

type ButtonProps = {
  label: string;
  icon: 'Ionicons/calculator' | 'MaterialCommunityIcons/eraser' | 'FontAwesome/file-image-o';
  onPress: () => void;
};
/**
 * The wrapper has `flex: 1`, so two buttons in a row share its width equally, whatever the length
 * of their labels.
 */
const Button = (props: ButtonProps) => (
  <View style={styles.button}>
    <GradientButton height={40} {...props} />
  </View>
);

/**
 * In a note made of parts the text of a link is also its key, so two links in one note need
 * different texts.
 */
const NoteBox = ({note}: {note: Note}) => (
  <Text size={12} selectable style={styles.note}>
    {typeof note === 'string'
      ? note
      : note.map(part =>
          typeof part === 'string' ? (
            part
          ) : (
            <Text key={part.link} role="link" onPress={part.onPress} style={styles.link}>
              {part.link}
            </Text>
          ),
        )}
  </Text>
);

/**
 * `tables` repeats the background of `screen`, because the ref for the picture points at that
 * inner view alone.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  page: {padding: space.s, paddingBottom: 60, gap: space.xs},
  buttons: {flexDirection: 'row', gap: space.m, marginVertical: space.s},
  button: {flex: 1},
  tables: {gap: space.s, backgroundColor: palette.surface},
  heading: {padding: space.s, textAlign: 'center'},
  note: {
    marginTop: space.xs,
    padding: space.s,
    lineHeight: 20,
    borderRadius: 6,
    backgroundColor: palette.aside,
    color: palette.muted,
  },
  link: {color: palette.accent, textDecorationLine: 'underline'},
});
