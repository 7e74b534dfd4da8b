import {FlatList, StyleSheet, View} from 'react-native';
import {type Answer, hasFailed} from '@/cloud';
import type {Period} from '@/cloud/clients/events';
import {useCloud} from '@/cloud/useCloud';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {type Attendance, attendanceOf, countHeld, isNoShow} from './attendance';
import {PeriodRow} from './PeriodRow';
import {usePeriod} from './usePeriod';

type History = {rows: Attendance[]; held: number; all: number};
const NOTHING: History = {rows: [], held: 0, all: 0};
const HEAD = ['No', '日期', '训练', '', '组别', '出勤', '兔子', '请假', '🐦'];

/** What became of each event for which a member signed up. */
export function UserActiveList({route: {params}}: ScreenProps<'UserActiveList'>) {
  const {userId = '', userName = '', ...first} = params;
  const {events: client} = useCloud();

  async function read(period: Period): Promise<Answer<History>> {
    const events = await client.GetEventList(period);
    if (events.is !== 'found') return events;
    const entries = await client.GetUserActiveList(period, userId, userName);
    if (hasFailed(entries)) return entries;
    const rows = entries.is === 'found' ? attendanceOf(events.value, entries.value) : [];
    return {is: 'found', value: {rows, held: countHeld(events.value), all: events.value.length}};
  }
  const {period, data = NOTHING, choose} = usePeriod(first, read);
  const {rows, held, all} = data;
  const count = (mark: 'isCheckIn' | 'isStridon') => rows.filter(({entry}) => entry[mark]).length;

  return (
    <View style={styles.screen}>
      <AppTitle title="出勤明细" />
      <PeriodRow
        label="统计年月"
        period={period}
        canChangeYear
        onChoose={choose}
        sum={` 活动次数 ${held}/${all} 次`}
      />
      <Text size={13} style={styles.member}>
        {` ${userName} 出勤 ${count('isCheckIn')}/${rows.length}次 Stridon ${count('isStridon')}次 `}
      </Text>
      <FlatList
        data={rows}
        keyExtractor={({event}) => event.eventId ?? event.day}
        ListHeaderComponent={<Row cells={HEAD} />}
        renderItem={({item, index}) => {
          const {event, entry} = item;
          return (
            <View style={index % 2 === 0 && styles.shaded}>
              <Row
                isOff={event.isCancel}
                cells={[
                  String(index + 1),
                  event.day.slice(5),
                  event.kind ?? '',
                  event.memo ?? '',
                  entry.teamName.slice(0, 3),
                  entry.isCheckIn ? '✅' : '',
                  entry.isStridon ? '🐰' : '',
                  entry.isCancel ? '❌' : '',
                  isNoShow(item, Date.now()) ? '🐦' : '',
                ]}
              />
            </View>
          );
        }}
      />
    </View>
  );
}

/** Kind, memo and group of a cancelled event are struck through. */
const STRUCK = [2, 3, 4];

const Row = ({cells, isOff = false}: {cells: readonly string[]; isOff?: boolean}) => (
  <View style={styles.row}>
    {cells.map((text, place) => (
      <Text
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
        key={place}
        size={place === 3 ? 8 : 10}
        style={[
          styles.cell,
          {flex: WIDTHS[place]},
          isOff && {color: palette.muted},
          isOff && STRUCK.includes(place) && styles.struck,
        ]}
      >
        {text}
      </Text>
    ))}
  </View>
);
const WIDTHS = [2, 5, 5, 6, 4, 3, 3, 3, 2];

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  member: {padding: space.s, textAlign: 'center', color: palette.heading},
  shaded: {backgroundColor: palette.raised},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 36, paddingHorizontal: space.xs},
  cell: {textAlign: 'center', color: palette.ink},
  struck: {textDecorationLine: 'line-through'},
});
