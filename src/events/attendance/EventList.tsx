import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {seesAttendance} from '@/cloud';
import {useCloud} from '@/cloud/useCloud';
import {toEntry} from '@/plans/openDownloaded';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {countHeld} from './attendance';
import {PeriodRow} from './PeriodRow';
import {usePeriod} from './usePeriod';

/** All events of a period, those that were cancelled, too. */
export function EventList({navigation, route: {params}}: ScreenProps<'EventList'>) {
  const {eventList, ...first} = params;
  const {events: client} = useCloud();
  const config = useSettings();
  const {period, data: events = [], isLoading, choose} = usePeriod(first, client.GetEventList, eventList);
  return (
    <View style={styles.screen}>
      <AppTitle title="黑练活动一览" />
      <PeriodRow
        label="年月"
        period={period}
        canChangeYear={seesAttendance(config)}
        onChoose={choose}
        sum={` 共 ${countHeld(events)}/${events.length} 次`}
      />
      {isLoading ? (
        <Loading canTilte={false} />
      ) : (
        <FlatList
          data={events}
          keyExtractor={({eventId, day}) => `${day} ${eventId}`}
          ListHeaderComponent={<Row cells={['No', '日期', '训练', '']} />}
          renderItem={({item, index}) => (
            <Pressable
              role={config.isAdmin ? 'button' : undefined}
              aria-label={`${item.day} ${item.kind ?? ''}`}
              disabled={!config.isAdmin}
              onPress={() => navigation.navigate('Entry', toEntry(item))}
              style={index % 2 === 0 && styles.shaded}
            >
              <Row
                isOff={item.isCancel}
                canOpen={config.isAdmin}
                cells={[String(index + 1), item.day, item.kind ?? '', item.memo ?? '']}
              />
            </Pressable>
          )}
        />
      )}
    </View>
  );
}

type RowProps = {
  cells: [no: string, day: string, kind: string, memo: string];
  isOff?: boolean;
  canOpen?: boolean;
};

const Row = ({cells: [no, day, kind, memo], isOff, canOpen}: RowProps) => {
  const look = isOff && styles.off;
  return (
    <View style={styles.row}>
      <Text size={12} style={[styles.no, isOff && {color: palette.muted}]}>
        {no}
      </Text>
      <Text size={12} style={[styles.day, look]}>
        {day}
      </Text>
      <Text size={12} style={[styles.kind, look]}>
        {kind}
      </Text>
      <Text size={9} style={[styles.memo, look]}>
        {memo}
      </Text>
      {canOpen && <Text size={12}>{' > '}</Text>}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  shaded: {backgroundColor: palette.raised},
  row: {flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: TOUCH, padding: space.s},
  no: {width: 24},
  day: {width: 82},
  kind: {flex: 2},
  memo: {flex: 3},
  off: {color: palette.muted, textDecorationLine: 'line-through'},
});
