import {useNavigation} from '@react-navigation/native';
import {Pressable, StyleSheet, View} from 'react-native';
import {providerFor} from '@/maps/provider';
import {writeClipboard} from '@/platform/clipboard';
import {WebPage} from '@/platform/WebPage';
import {GetDistanceFormat, getWeekDayCN} from '@/shell/CommonUtil';
import {STRIDON_DOMAIN} from '@/shell/Constants';
import type {EventRecord, EventVenue} from '@/types/catalog';
import {Icon, type IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {venueScreens} from '../venues/venueScreens';
import {timeText} from './rules';
import type {Evening} from './useEvening';

const DEFAULT_PAGE = 'Do4REdavev.html';
const isPage = (comment: string) => comment.length > 6 && /html$/i.test(comment);

const endText = (time?: string) =>
  timeText(time, `YYYY-MM-DD[${getWeekDayCN(time)}] HH:mm`) || '\u3000'.repeat(8);
const periodText = (from?: string, to?: string) => `${endText(from)} ~ ${endText(to)}`;

type DetailsProps = {event: EventRecord; evening: Evening; notify: (text: string) => void};

/** Where and when an event is, and what whoever comes has to know. */
export function Details({event, evening, notify}: DetailsProps) {
  const {kind, summary, location, location2, startTime, endTime, startEntryTime, endEntryTime} = event;
  const {distances, phase, own, locate} = evening;
  const canLocate = !phase.isEnd && !own?.isCancel && !own?.isCheckIn;
  const venue = {canLocate, onLocate: () => locate(true), notify};
  const other =
    location2?.name && location2.name !== location?.name ? {...location2, name: location2.name} : null;
  return (
    <View style={styles.page}>
      <Row icon="clock-outline" label="时间" value={periodText(startTime, endTime)} />
      <Row icon="account-plus" label="报名" value={periodText(startEntryTime, endEntryTime)} />
      <Row icon="run" label="类型" value={kind} />
      <Row icon="format-list-bulleted" label="摘要" value={summary} />
      {location?.name && <Venue label="地点" venue={location} metres={distances[0]} {...venue} />}
      {other && <Venue isOther label="地点2" venue={other} metres={distances[1]} {...venue} />}
      <Text size={11} style={styles.warning}>
        点击报名者，默认已阅读并理解以下内容
      </Text>
      <Disclaimer comment={event.comment || DEFAULT_PAGE} />
    </View>
  );
}

type Glyph = 'clock-outline' | 'account-plus' | 'run' | 'format-list-bulleted' | 'map-marker';
const icons: Record<Glyph, IconName> = {
  'clock-outline': 'MaterialCommunityIcons/clock-outline',
  'account-plus': 'MaterialCommunityIcons/account-plus',
  run: 'MaterialCommunityIcons/run',
  'format-list-bulleted': 'MaterialCommunityIcons/format-list-bulleted',
  'map-marker': 'MaterialCommunityIcons/map-marker',
};

const Row = ({icon, label, value}: {icon: Glyph; label: string; value?: string}) => (
  <View style={styles.row}>
    <Icon name={icons[icon]} size={16} color={palette.muted} />
    <Text size={12} style={styles.label}>
      {label}
    </Text>
    <Text size={12} style={styles.value}>
      {value}
    </Text>
  </View>
);

type VenueProps = {
  label: string;
  venue: EventVenue;
  /** The second venue. */
  isOther?: boolean;
  metres?: number;
  canLocate: boolean;
  onLocate: () => void;
  notify: (text: string) => void;
};

/** A venue with a place leads to its map; one like "线上跑" has none. */
function Venue({label, venue, isOther, metres = Number.NaN, canLocate, onLocate, notify}: VenueProps) {
  const navigation = useNavigation();
  const {name, latitude, longitude} = venue;
  const hasPlace = !!latitude && !!longitude;
  const color = isOther ? 'blue' : palette.ink;

  async function copy() {
    if (await writeClipboard(name)) notify('已拷贝');
  }

  return (
    <View style={styles.row}>
      <Icon name={icons['map-marker']} size={16} color={isOther ? 'blue' : palette.muted} />
      <Text size={12} style={[styles.label, {color}]}>
        {label}
      </Text>
      <Pressable
        role="button"
        aria-label={`${name} 地图`}
        disabled={!hasPlace}
        onPress={() => navigation.navigate(venueScreens.show[providerFor()], {location: venue})}
        style={styles.venue}
      >
        <Text size={12} style={[styles.value, {color}]}>
          {name}
        </Text>
        {hasPlace && (
          <Text size={12} style={styles.distance}>
            {Number.isNaN(metres) ? '地图' : GetDistanceFormat(metres)}
            {' >'}
          </Text>
        )}
      </Pressable>
      {hasPlace && <Sign icon="MaterialCommunityIcons/content-copy" label={`复制${label}`} onPress={copy} />}
      {hasPlace && canLocate && (
        <Sign icon="MaterialCommunityIcons/refresh" label={`刷新${label}的距离`} onPress={onLocate} />
      )}
    </View>
  );
}

const Sign = ({icon, label, onPress}: {icon: IconName; label: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.sign}>
    <Icon name={icon} size={18} color={palette.accent} />
  </Pressable>
);

/** A text, or the name of a page of the running group. */
function Disclaimer({comment}: {comment: string}) {
  const isWebPage = isPage(comment);
  return (
    <View style={styles.box}>
      {isWebPage && STRIDON_DOMAIN ? (
        <WebPage url={`${STRIDON_DOMAIN}file/${encodeURIComponent(comment)}`} />
      ) : (
        <ScrollView contentContainerStyle={styles.text}>
          <Text size={12}>{isWebPage ? '免责申明的网页现在显示不了' : comment}</Text>
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, padding: space.s},
  row: {flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 28},
  label: {width: 40, color: palette.muted},
  value: {flex: 1, color: palette.ink},
  venue: {flex: 1, minHeight: TOUCH, flexDirection: 'row', alignItems: 'center'},
  distance: {color: palette.accent},
  sign: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  warning: {paddingVertical: space.xs, color: palette.alarm},
  box: {
    flex: 1,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    overflow: 'hidden',
    backgroundColor: palette.surface,
  },
  text: {padding: space.m, paddingBottom: 100},
});
