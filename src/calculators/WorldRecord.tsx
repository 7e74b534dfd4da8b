/*
 * Draws the progress of the marathon record as a chart above a table of the records. The data is
 * prepared once when the module loads; the component just fits it to the window. Header and rows
 * go through the same `row` helper with the same column shares, which keeps them aligned although
 * only the rows scroll.
 */
import {StyleSheet, View} from 'react-native';
import {GetPaceByFinishHHMMSS} from '@/shell/CommonUtil';
import {FULL, withPace} from '@/tools/page/figures';
import {fitColumns} from '@/tools/page/fitColumns';
import type {ToolPageParams} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {Chart} from '@/ui/chart';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {recordSpeeds} from './recordSpeeds';
import {WORLD_RECORDS} from './worldRecords';

const HEAD = ['成绩', '日期', '运动员', '国籍', '赛事'];
/**
 * The speeds run from slow to fast, so the first and the last can serve as the limits of the
 * chart's axis; `timeOf` labels them as finish times.
 */
const {points, years, speeds, timeOf} = recordSpeeds(WORLD_RECORDS);
const ROWS = WORLD_RECORDS.map(([time, ...others]) => [
  withPace(time, GetPaceByFinishHHMMSS(time, FULL)),
  ...others,
]);

/** How the marathon became faster. */
export function WorldRecord({route: {params}}: {route: {params?: ToolPageParams}}) {
  const {width} = useWindow();
  // The header is measured along with the rows so that its words fit too. The width taken off is
  // the margin on both sides of a row and has to change together with `styles.row`.
  const {columns, fontSize} = fitColumns([HEAD, ...ROWS], width - 2 * space.xs, useFontSize()(12));
  const row = (texts: readonly string[], key: string, style?: object) => (
    <View key={key} style={styles.row}>
      {texts.map((text, column) => (
        <Text key={HEAD[column]} style={[styles.cell, {flex: columns[column], fontSize}, style]}>
          {text}
        </Text>
      ))}
    </View>
  );
  // The date in `cells[1]` is the key of a row, so no two records may share one.
  return (
    <View style={styles.screen}>
      <AppTitle title={params?.description} />
      {/* In a browser the long list would press the chart itself together. */}
      <View>
        <Chart
          width={width}
          height={200}
          x={{ticks: years}}
          left={{min: speeds[0], max: speeds[speeds.length - 1], ticks: speeds, text: timeOf}}
          lines={[{points, color: palette.plot}]}
        />
      </View>
      {row(HEAD, 'head', styles.head)}
      <ScrollView contentContainerStyle={styles.list}>{ROWS.map(cells => row(cells, cells[1]))}</ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  row: {
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
  },
  cell: {textAlign: 'center', color: palette.ink},
  head: {color: palette.muted},
  list: {paddingBottom: 60},
});
