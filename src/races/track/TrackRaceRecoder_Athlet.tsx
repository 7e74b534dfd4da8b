/*
 * Shows the result sheet of one athlete from the route's parameters alone: facts of the race,
 * facts of the athlete, the pace chart and a table of laps. The figures are worked out in `sheets`
 * and laid out here. The same view that is scrolled on screen is also what becomes the long
 * picture, so whatever belongs in the picture must stand inside it. The share buttons stand
 * outside.
 */
import {StyleSheet, View} from 'react-native';
import {shareCSV} from '@/records/formats';
import {GetCsvFileName, ToPaceFormat} from '@/shell/CommonUtil';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {Facts} from './Facts';
import {LapPaceChart} from './LapPaceChart';
import {ShareSheet} from './ShareSheet';
import {athleteCsv, inFileName, lapPlan, lapRows, paceOf, speedOf} from './sheets';

/**
 * The order must match the cells passed to `row` for each lap, since head and laps are joined by
 * position alone.
 */
const HEAD = ['圈', '累计距离', '累计时间', '分段时间', '分段配速'];

/** All laps of one athlete of a track race. */
export function TrackRaceRecoder_Athlet({route}: ScreenProps<'TrackRaceRecoder_Athlet'>) {
  // `race` comes without its athletes; `athlet` is the one to show.
  const {from, race, athlet} = route.params;
  // `area` marks the view to be captured. That view is set not to be collapsed, as React Native
  // may otherwise drop a plain container from the native tree and leave nothing to capture.
  // `isPhotoing` goes on to the chart.
  const {area, isPhotoing, takeScreenShot} = useLongPicture();
  // The file is named after the bib and the instant of the gun, so sheets of different athletes in
  // one race get different names as long as their bibs differ.
  const share = () =>
    shareCSV(GetCsvFileName(inFileName(athlet.bibNo), race.fireTimeMillisecond), athleteCsv(race, athlet));
  // Draws the head and the laps alike, in columns of equal width. The first cell is also the key,
  // which works because it holds the lap number, or the heading in the top row. `isWhole` sets the
  // row in bold where the distance is a full kilometre: with laps of 400 metres that is lap 5 at
  // 2000, but not lap 3 at 1200.
  const row = (cells: (string | number)[], isWhole = false) => (
    <View key={cells[0]} style={styles.row}>
      {cells.map((text, column) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
          key={column}
          size={12}
          style={[styles.cell, isWhole && styles.whole]}
        >
          {text}
        </Text>
      ))}
    </View>
  );
  // A distance short of the race's is coloured as an alarm, which also marks an athlete who is
  // still running. The table is left out while there are no laps, and sharing is offered only when
  // the sheet was opened from the list of results.
  return (
    <View style={styles.screen}>
      <AppTitle title={`${race.day} 比赛成绩单`} />
      <ScrollView>
        <View ref={area} collapsable={false} style={styles.sheet}>
          <Facts
            rows={[
              [{label: '赛事', value: race.raceName}],
              [
                {label: '日期', value: race.day},
                {label: '发令时间', value: race.fireTime},
              ],
              [
                {label: '距离', value: race.distance},
                {label: '单圈距离', value: race.lapDistance, note: lapPlan(race)},
              ],
            ]}
          />
          <Facts
            rows={[
              [
                {label: '参赛号码', value: athlet.bibNo},
                {label: '昵称', value: athlet.name},
              ],
              [
                {label: '跑步时间', value: ToPaceFormat(athlet.totalSecond)},
                {
                  label: '完成距离',
                  value: athlet.totalDistance,
                  isAlarming: athlet.totalDistance < race.distance,
                },
              ],
              [
                {label: '平均配速', value: paceOf(athlet)},
                {label: '平均时速', value: speedOf(athlet)},
              ],
            ]}
          />
          <LapPaceChart athlete={athlet} isPhotoing={isPhotoing} />
          {athlet.lapList.length > 0 && (
            <View>
              {row(HEAD)}
              {lapRows(athlet).map(({lapNo, metres, time, lapTime, lapPace}) =>
                row([lapNo, metres, time, lapTime, lapPace], metres % 1000 === 0),
              )}
            </View>
          )}
        </View>
        {from === 'RESULT_LIST' && <ShareSheet onPicture={takeScreenShot} onCsv={share} />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  // JPEG knows no transparency.
  sheet: {backgroundColor: palette.page},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 30,
    paddingVertical: space.xs,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  cell: {flex: 1, textAlign: 'center', color: color.zizDetail.hightLightFont},
  whole: {fontWeight: 'bold'},
});
