import {useEffect, useState} from 'react';
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {WebPage} from '@/platform/WebPage';
import {withDay} from '@/records/countdownDays';
import {countdownDays} from '@/records/lists';
import {getWeekDayCN} from '@/shell/CommonUtil';
import {BAIKE_URL} from '@/shell/Constants';
import {useSettings} from '@/shell/settings';
import {useStoredList} from '@/shell/storedList';
import {useNow} from '@/shell/useNow';
import {useToday} from '@/shell/useToday';
import type {DayMatter, OfficialRace} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {momentOf, raceCountdown} from '../countdown';
import {RaceLogo} from './RaceLogo';
import {isCountedDown, nameOf, secureAddress} from './races';

/** One race: how long it is to go, and what its organiser says. */
export function OfficialRace_Detail({navigation, route: {params}}: ScreenProps<'OfficialRace_Detail'>) {
  const race = params.data;
  const {day, fireTime, size, entryPeriod, webUrl, isCancel} = race;
  const {isAdmin} = useSettings();
  const now = useNow(momentOf(day, fireTime) !== undefined);
  const today = useToday();
  const page = pageOf(race);
  const cancelled = isCancel && styles.cancelled;
  return (
    <View style={styles.screen}>
      <AppTitle />
      <ScrollView>
        <View style={styles.head}>
          <Pressable
            disabled={!isAdmin}
            role={isAdmin ? 'button' : undefined}
            aria-label={isAdmin ? '拷贝比赛名，长按编辑' : undefined}
            onPress={() => copy(nameOf(race), '\r\n已拷贝比赛名\r\n')}
            onLongPress={() => navigation.navigate('OfficialRace_Edit', {mode: 'EDIT', data: race})}
            style={styles.logo}
          >
            <RaceLogo race={race} size={72} />
          </Pressable>
          <View style={styles.texts}>
            <Text size={16} role="heading" style={styles.name}>
              {nameOf(race)}
            </Text>
            <Text size={13} style={[styles.line, cancelled]}>
              {`${day} ${getWeekDayCN(day)}  ${fireTime ?? ''}`}
            </Text>
            <Text size={13} style={[styles.countdown, cancelled]}>
              {raceCountdown(race, now, today)}
            </Text>
          </View>
        </View>
        {webUrl && <Address url={webUrl} />}
        {!isCancel && <AddDay race={race} />}
        {(size || entryPeriod) && (
          <Text size={11} style={styles.facts}>
            {[size && `【规模】${size}`, entryPeriod && `【报名】${entryPeriod}`].filter(Boolean).join('\n')}
          </Text>
        )}
        {page && (
          <View style={styles.page}>
            <WebPage url={page} />
          </View>
        )}
      </ScrollView>
    </View>
  );
}

function pageOf(race: OfficialRace): string {
  if (race.webUrl) return secureAddress(race.webUrl);
  return race.canBaike && BAIKE_URL ? `${BAIKE_URL}/item/${encodeURIComponent(nameOf(race))}` : '';
}

async function copy(text: string, message: string) {
  showMessage((await writeClipboard(text)) ? message : '\r\n没能拷贝\r\n');
}

const Address = ({url}: {url: string}) => (
  <View style={styles.address}>
    <Pressable
      role="button"
      aria-label="拷贝网站URL"
      onPress={() => copy(url, '\r\n已拷贝网站URL\r\n')}
      style={styles.copy}
    >
      <Icon name="MaterialCommunityIcons/content-copy" size={18} color={palette.muted} />
    </Pressable>
    <Pressable role="link" onPress={() => openUrl(secureAddress(url))} style={styles.link}>
      <Text size={10} numberOfLines={2} style={styles.url}>
        {url}
      </Text>
    </Pressable>
  </View>
);

/** Puts the race into the countdown days, once. */
function AddDay({race}: {race: OfficialRace}) {
  const {rows, state} = useStoredList(countdownDays);
  const [isAdding, setIsAdding] = useState(false);
  // The list may have been read before another screen changed it.
  useEffect(() => void countdownDays.load(), []);

  async function add() {
    setIsAdding(true);
    const {day, fireTime, logoURL} = race;
    const added: DayMatter = {
      name: nameOf(race),
      date: day,
      time: momentOf(day, fireTime) === undefined ? '00:00:00' : `${fireTime?.padStart(5, '0')}:00`,
      fontColor: 'black',
      avatarSource: logoURL ? {uri: secureAddress(logoURL)} : '',
      isDefault: false,
    };
    const code = await countdownDays.change(days => withDay(days, added));
    setIsAdding(false);
    if (code === 0) showMessage('\r\n已加入[比赛倒计日]\r\n');
  }

  if (state === 'new' || isCountedDown(race, rows)) return null;
  return (
    <View style={styles.add}>
      <GradientButton icon="Entypo/plus" label=" 倒计日" height={TOUCH} disabled={isAdding} onPress={add} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  head: {flexDirection: 'row', gap: space.m, padding: space.m},
  logo: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 40,
    borderColor: palette.line,
    overflow: 'hidden',
  },
  texts: {flex: 1, gap: space.xs},
  name: {fontWeight: '600', color: palette.heading},
  line: {color: palette.ink},
  countdown: {color: palette.accent},
  cancelled: {textDecorationLine: 'line-through', color: palette.muted},
  address: {flexDirection: 'row', alignItems: 'center', paddingRight: space.m},
  copy: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  link: {flex: 1, minHeight: TOUCH, justifyContent: 'center'},
  url: {textDecorationLine: 'underline', color: palette.accent},
  add: {paddingHorizontal: space.m, paddingBottom: space.m},
  facts: {paddingHorizontal: space.m, paddingBottom: space.m, lineHeight: 22, color: palette.muted},
  page: {height: 1000, borderTopWidth: 1, borderColor: palette.hairline},
});
