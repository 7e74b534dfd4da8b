/*
 * Lays out the times of an evenly paced race in columns of distance and time, with the buttons to
 * share them below. The columns come from columnsOf, but the drawing goes line by line across
 * them. The PDF, the text and the workout are made from the same race as the table.
 */
import {StyleSheet, View} from 'react-native';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {columnsOf, createHtml, createTxt, type EvenPace, pdfName, toWorkout} from './evenPace';
import {ShareButtons} from './ShareButtons';

const {listText1, listText2, oddBg} = color.marathonFinish;

/** The times of a race at one pace, with all that can be done with them. */
export function PaceChart(race: EvenPace) {
  // The first column sets the number of lines, and the others are read at the same index without a
  // test, so none may be shorter. None may be empty either: the heading takes its key from the
  // first entry.
  const columns = columnsOf(race);
  return (
    <View style={styles.chart}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.row}>
          {columns.map(([{label}]) => (
            <View key={label} style={styles.pair}>
              <Text size={13} style={[styles.cell, styles.head]}>
                距离
              </Text>
              <Text size={13} style={[styles.cell, styles.head]}>
                时间
              </Text>
            </View>
          ))}
        </View>
        {columns[0].map((first, line) => (
          <View key={first.label} style={[styles.row, line % 2 === 0 && line < 21 && styles.odd]}>
            {columns.map(column => (
              <View key={column[line].label} style={styles.pair}>
                <Text size={13} style={[styles.cell, styles.label]}>
                  {column[line].label}
                </Text>
                <Text size={13} style={[styles.cell, styles.time]}>
                  {column[line].time}
                </Text>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
      <ShareButtons
        pdf={() => ({name: pdfName(race), html: createHtml(race)})}
        txt={() => createTxt(race)}
        workout={() => toWorkout(race)}
      />
    </View>
  );
}

/**
 * Here odd counts from one: it goes to the indexes 0, 2, 4 and so on up to 20, and later lines
 * stay plain.
 */
const styles = StyleSheet.create({
  chart: {flex: 1},
  // The rows fill the screen and scroll where they don't fit.
  page: {flexGrow: 1, paddingHorizontal: space.s},
  row: {flexGrow: 1, minHeight: 22, flexDirection: 'row', alignItems: 'center', gap: space.l},
  odd: {backgroundColor: oddBg},
  pair: {flex: 1, flexDirection: 'row'},
  cell: {flex: 1, textAlign: 'center'},
  head: {color: palette.muted},
  label: {color: listText2},
  time: {color: listText1},
});
