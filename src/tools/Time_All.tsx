/*
 * Draws one table of stored predictions, with a row for each method, the average of them below,
 * and a way from each row to the screen that `screenOf` names. The rows come from `predictedTimes`
 * through `useStoredList`, become lines of text, and are measured together by `fitColumns` before
 * any of them is drawn. Head, predictions and average all pass through `cells`, so they share one
 * set of widths and one font size.
 */
import {CommonActions, useNavigation} from '@react-navigation/native';
import {Pressable, StyleSheet, View} from 'react-native';
import {predictedTimes} from '@/shell/predictedTimes';
import {useStoredList} from '@/shell/storedList';
import type {ToolPageParams} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {fitColumns} from './page/fitColumns';
import {COLUMNS, labelOf, meanTimes, screenOf} from './summary';

/**
 * The times have to stand in the order of `COLUMNS`: a line is the label followed by one text for
 * each of those columns, and head and lines are matched by position alone.
 */
const HEAD = ['预测方法', '全马', '半马', '10公里', '5公里'];
/**
 * Every row ends in a box of this width, even the head and the average, which have no arrow in it.
 * Without the empty box their columns would be wider than those of the predictions.
 */
const ARROW = 20;

/** What all methods predict, side by side; each row leads to its method. */
export function Time_All({route: {params}}: {route: {params?: ToolPageParams}}) {
  const navigation = useNavigation();
  const {rows} = useStoredList(predictedTimes);
  // Runs parallel to `rows`: the line at a position belongs to the row at the same position, which
  // is how the list below pairs them.
  const lines = rows.map(row => [labelOf(row), ...COLUMNS.map(column => row[column])]);
  const mean = ['平均成绩', ...meanTimes(rows)];
  // Room for a time in each column, so that nothing moves when the first ones come.
  const room = useWindow().width - 2 * space.s - ARROW;
  const fit = fitColumns(
    [HEAD, ['', '0:00:00', '0:00:00', '0:00:00', '00:00'], mean, ...lines],
    room,
    useFontSize()(13),
  );

  // The place of a text picks its width, and place 0 is the name, which is aligned to the left.
  // `style` is applied last, so the colours of the head and the average win over those of the name
  // and the cells.
  const cells = (texts: readonly string[], style?: object) =>
    texts.map((text, column) => (
      <Text
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
        key={column}
        style={[
          styles.cell,
          column === 0 && styles.name,
          {flex: fit.columns[column], fontSize: fit.fontSize},
          style,
        ]}
      >
        {text}
      </Text>
    ));

  // The label travels along as `description`, which `CalculatorPage` shows as its title.
  function open(row: (typeof rows)[number]) {
    const params: ToolPageParams = {name: row.name, description: labelOf(row)};
    navigation.dispatch(CommonActions.navigate(screenOf(row), params));
  }

  return (
    <View style={styles.screen}>
      <AppTitle title={params?.description} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.row}>
          {cells(HEAD, styles.head)}
          <View style={styles.arrow} />
        </View>
        {rows.map((row, at) => (
          <Pressable
            key={row.name}
            role="button"
            aria-label={labelOf(row)}
            onPress={() => open(row)}
            style={({pressed}) => [styles.row, pressed && styles.pressed]}
          >
            {cells(lines[at])}
            <View style={styles.arrow}>
              <Icon name="Entypo/chevron-small-right" color={color.toolList.arrow} />
            </View>
          </Pressable>
        ))}
        <View style={[styles.row, styles.mean]}>
          {cells(mean, styles.meanText)}
          <View style={styles.arrow} />
        </View>
        <Text size={12} style={styles.note}>
          各预测画面最后一次计算出的成绩，会汇总在这里。
        </Text>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  page: {paddingHorizontal: space.s, paddingBottom: 60},
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
  },
  pressed: {opacity: 0.5},
  cell: {textAlign: 'center', color: palette.accent},
  name: {textAlign: 'left', color: palette.ink},
  head: {color: palette.muted},
  arrow: {width: ARROW, alignItems: 'center'},
  mean: {marginTop: space.m, borderBottomWidth: 0, borderRadius: 6, backgroundColor: palette.raised},
  meanText: {fontWeight: '700'},
  note: {padding: space.s, color: palette.muted},
});
