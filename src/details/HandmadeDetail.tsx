/*
 * Shows a run made of typed rows: a table with totals, then charts and heart rates, then the
 * shoes. `useDetail` supplies the run, the settings and the actions, and `DetailFrame` draws what
 * surrounds the result. What appears depends on the data: a pace chart needs two rows, the fastest
 * times more than 1000 metres, the heart graph at least 60 values.
 */
import {StyleSheet, View} from 'react-native';
import {HeartGraph} from '@/heartrate/HeartGraph';
import {boxStyles} from '@/results/charts/boxStyles';
import {FastTime} from '@/results/charts/FastTime';
import {OneHandmadePaceChart} from '@/results/charts/OneHandmadePaceChart';
import {recoveryZipHR, ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {ScreenProps} from '@/types/routes';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {DetailFrame} from './DetailFrame';
import {HeartRateSummary} from './HeartRateSummary';
import {handmadeTable, sumMetres, type TableRow} from './handmadeRows';
import {ResultTotals} from './ResultTotals';
import {RunShoe} from './RunShoe';
import {useDetail} from './useDetail';

const BAND = {color: color.ResultList.handmade, fontColor: palette.heading};

/** A run that an older version of the app stored as it was typed. Its rows stand; name, comment and shoes can change. */
export function HandmadeDetail({route: {params}}: ScreenProps<'HandmadeDetail' | 'HandmadeDetail_2'>) {
  const {width} = useWindow();
  const detail = useDetail('free', params);
  // `refreshKey` is the key of the view around the charts: when it changes, they are built anew
  // instead of being updated.
  const {run, settings, isPhotoing, refreshKey} = detail;
  const gear = useSettingsButton({resultSwitch: true, otherSwitch: true}, detail.takeSettings);
  // `restSecond` gets no default, since undefined and 0 differ: without a value the note about the
  // rest is left out, while 0 is shown.
  const {runList: rows = [], totalDistance = 0, totalSecond = 0, restSecond, averagePace, zone = []} = run;
  const {heartRate_run, heartRateData = []} = run;
  // Added up from the rows, not taken from the stored `totalDistance`, which goes to the table
  // alone.
  const metres = sumMetres(rows);
  // Decides at once over the heart rate column, the graph and the summary. One row with counted
  // beats is enough, but the setting can hide them all.
  const hasHeartRate =
    settings.heartRate_result && rows.some(({heartRate_run: heart}) => (heart?.count ?? 0) > 0);
  const widget = {settings, isPhotoing};
  // The graph covers the rests too: 3000 seconds of running and 300 of rest make an axis of 3300.
  // The totals above show the two apart.
  const elapsed = totalSecond + (restSecond ?? 0);
  return (
    <DetailFrame detail={detail} titleEnd={width > 320 ? '跑步' : ''} band={BAND} back2={gear}>
      <View style={boxStyles.box}>
        <Row cells={['No.', '距离', '配速', '时长', ...(hasHeartRate ? ['心率'] : [])]} />
        {handmadeTable(rows, totalDistance, settings, hasHeartRate).map((row, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
          <Row key={place} {...row} />
        ))}
        <ResultTotals
          figures={[
            {label: '距离', value: metres},
            {label: '配速', value: averagePace ?? ''},
            {
              label: '跑步时长',
              value: ToPaceFormat(totalSecond),
              note: restSecond === undefined ? undefined : `休 ${ToPaceFormat(restSecond)}`,
            },
          ]}
        />
      </View>
      <View key={refreshKey} style={styles.charts}>
        {metres > 1000 && <FastTime kbn="handmade" rows={rows} {...widget} />}
        {rows.length > 1 && (
          <OneHandmadePaceChart resultList={rows} averagePace={averagePace} height={180} {...widget} />
        )}
        {hasHeartRate && heartRateData.length >= 60 && (
          <HeartGraph
            heartRateData={recoveryZipHR(elapsed, run, GlobalState.MAX_HEART_RATE_DATA_COUNT)}
            zone={zone}
            totalSecond={elapsed}
            isPhotoing={isPhotoing}
            callbackOnSetting={detail.hideHeartRate}
            borderWidth={1}
            borderColor={color.zizDetail.border}
          />
        )}
        {hasHeartRate && heartRate_run && (
          <HeartRateSummary title="跑步心率" stats={heartRate_run} zone={zone} zoneCount={run.zoneCountRun} />
        )}
      </View>
      <RunShoe detail={detail} />
    </DetailFrame>
  );
}

/**
 * Serves for the heading as well as for the rows. Cells share the width by their number, so
 * heading and rows must have equally many; that is why `handmadeTable` is told `hasHeartRate` too.
 */
const Row = ({cells, isMark}: TableRow) => (
  <View style={[styles.row, isMark && styles.mark]}>
    {cells.map((text, column) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
      <Text key={column} size={12} style={[styles.cell, column === 0 && styles.number]}>
        {text}
      </Text>
    ))}
  </View>
);

/**
 * The first column takes half a share: with five cells that is 0.5 of 4.5, a ninth of the width.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 36,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
  },
  mark: {backgroundColor: color.fikeK_Pace_Background},
  cell: {flex: 1, textAlign: 'center', color: palette.ink},
  number: {flex: 0.5},
  charts: {gap: space.s},
});
