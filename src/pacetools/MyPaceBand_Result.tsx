/*
 * Shows the plan made from the settings in the route's parameters, and lets the runner take it
 * along as a picture, a PDF, a text or a workout. The rows are worked out first; the summary, the
 * chart, the table and the exports all use these same rows. While a picture is being taken, the
 * pictured area changes a little and a dialog shows that work is going on.
 */
import {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {isIOS} from '@/platform/system';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {PaceBandChart} from './PaceBandChart';
import {createMessage, createPaceJson} from './paceBand';
import {createHtml, createTxt, labelOf, pdfName, toWorkout} from './paceBandSheet';
import {ShareButtons} from './ShareButtons';

/**
 * Stands in the title bar and, while a picture is taken, above the summary as well, because the
 * bar lies outside the pictured area.
 */
const TITLE = '我的定制配速表';
const HEAD = ['公里', '分段配速', '5k时间', '累计时间'];

/** A race plan, kilometre by kilometre. */
export function MyPaceBand_Result({route: {params}}: ScreenProps<'MyPaceBand_Result'>) {
  const rows = useMemo(() => createPaceJson(params), [params]);
  // Needs the rows, so it comes after them. Their memo keeps the same array between renders,
  // without which this one would be worked out each time.
  const {msg, maxPace, minPace} = useMemo(() => createMessage(params, rows), [params, rows]);
  const {area, isPhotoing, takeScreenShot} = useLongPicture('jpg');
  // Heading and body share this function, so their columns line up. Cells must come in the order
  // of HEAD, which gives them their keys. The extra style stands last, so the heading's colour
  // wins over that of the cell.
  const line = (cells: readonly string[], style?: object) =>
    cells.map((text, column) => (
      <Text key={HEAD[column]} size={13} style={[styles.cell, column === 3 && styles.total, style]}>
        {text}
      </Text>
    ));
  // On Android a view that only lays out its children may be dropped from the native tree;
  // collapsable={false} keeps the one that the picture is taken of. The chart is left out for a
  // single row or when the fastest and the slowest pace are equal, as its line would show nothing.
  return (
    <View style={styles.screen}>
      <AppTitle title={TITLE} />
      <ScrollView>
        <View ref={area} collapsable={false} style={styles.picture}>
          {isPhotoing && (
            <Text title size={14} style={styles.title}>
              {TITLE}
            </Text>
          )}
          <Text size={13} selectable style={styles.summary}>
            {msg}
          </Text>
          {rows.length > 1 && maxPace !== minPace && (
            <PaceBandChart paceList={rows} isPhotoing={isPhotoing} {...params} />
          )}
          <View>
            <View style={styles.row}>{line(HEAD, styles.head)}</View>
            {rows.map(({km, pace, fiveKTime, totalTime}, at) => (
              <View key={km} style={[styles.row, at % 2 === 0 && styles.odd]}>
                {line([labelOf(rows, at, 'km'), pace, fiveKTime, totalTime])}
              </View>
            ))}
          </View>
        </View>
      </ScrollView>
      <ShareButtons
        first={{label: '生成长图', icon: 'MaterialCommunityIcons/image-outline', onPress: takeScreenShot}}
        pdf={() => ({name: pdfName(params), html: createHtml(params, rows, {withSummary: isIOS})})}
        txt={() => createTxt(params, rows)}
        workout={() => toWorkout(params, rows)}
      />
      <LoadingDialog visible={isPhotoing} message="正在处理..." />
    </View>
  );
}

const {border, text1} = color.myPaceResult;

/**
 * The widths add up to 1 + 1 + 1 + 1.5 = 4.5, so the total time gets a third of the row.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  picture: {padding: space.s, gap: space.s, backgroundColor: palette.surface},
  title: {textAlign: 'center'},
  summary: {
    padding: space.s,
    lineHeight: 21,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: border,
    color: palette.ink,
  },
  row: {minHeight: 28, flexDirection: 'row', alignItems: 'center'},
  odd: {backgroundColor: color.marathonFinish.oddBg},
  cell: {flex: 1, textAlign: 'center', color: text1},
  total: {flex: 1.5},
  head: {color: palette.muted},
});
