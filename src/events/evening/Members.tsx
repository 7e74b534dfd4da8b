import {useNavigation} from '@react-navigation/native';
import {memo, useCallback, useMemo, useState} from 'react';
import {Pressable, SectionList, StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import {useNow} from '@/shell/useNow';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {Avatar} from '../Avatar';
import {thisMonth} from '../attendance/period';
import {ActForMember} from './ActForMember';
import {groupsOf, isMissing, type Section, sectionsOf} from './groups';
import {isPast, timeText} from './rules';
import type {Evening} from './useEvening';

const NO_ONE: EntryRecord[] = [];

type MembersProps = {event: EventRecord; evening: Evening; notify: (text: string) => void};

/** Who signed up, group by group. */
export function Members({event, evening, notify}: MembersProps) {
  const navigation = useNavigation();
  const {isAdmin} = useSettings();
  const {entries, own, phase, actFor} = evening;
  const [closed, setClosed] = useState<readonly string[]>([]);
  const [wantsMissing, setWantsMissing] = useState(false);
  const [chosen, setChosen] = useState<EntryRecord>();
  const missing = entries.filter(isMissing).length;
  const isMissingOnly = wantsMissing && missing > 0;

  const groups = useMemo(
    () => sectionsOf(groupsOf(event), entries, isMissingOnly),
    [event, entries, isMissingOnly],
  );
  const sections = useMemo(
    () => groups.map(group => ({...group, data: closed.includes(group.name) ? NO_ONE : group.members})),
    [groups, closed],
  );
  const filled = groups.filter(({counts}) => counts.total > 0);
  const areClosed = filled.every(({name}) => closed.includes(name));
  const toggle = (name: string) =>
    setClosed(before => (before.includes(name) ? before.filter(other => other !== name) : [...before, name]));

  const open = useCallback(
    ({userId, userName}: EntryRecord) =>
      navigation.navigate('UserActiveList', {userId, userName, ...thisMonth()}),
    [],
  );

  async function act(...wish: Parameters<typeof actFor>) {
    setChosen(undefined);
    if (!(await actFor(...wish))) return;
    if (isMissingOnly && missing === 1 && !isMissing({...wish[0], ...wish[1]})) {
      setWantsMissing(false);
      notify('已全员签到');
    }
  }

  return (
    <View style={styles.page}>
      <SectionList
        sections={sections}
        keyExtractor={({objectId, userId}) => objectId || userId}
        initialNumToRender={15}
        stickySectionHeadersEnabled={false}
        renderSectionHeader={({section}) => (
          <GroupHeader
            section={section}
            isOwn={section.name === own?.teamName}
            isClosed={closed.includes(section.name)}
            isEnd={phase.isEnd}
            onPress={toggle}
          />
        )}
        renderItem={({item, section}) => (
          <Member
            entry={item}
            color={section.color}
            isEnd={phase.isEnd}
            onPress={isAdmin ? open : undefined}
            onLongPress={isAdmin ? setChosen : undefined}
          />
        )}
        ListFooterComponent={<View style={styles.end} />}
      />
      <View style={styles.floating}>
        {missing > 0 && (
          <RollCall
            event={event}
            missing={missing}
            isMissingOnly={isMissingOnly}
            onPress={() => setWantsMissing(!isMissingOnly)}
          />
        )}
        {entries.length > 0 && (
          <Floating
            label={areClosed ? '全部展开' : '全部折叠'}
            onPress={() => setClosed(areClosed ? [] : groups.map(({name}) => name))}
          >
            <Icon
              name={areClosed ? 'MaterialCommunityIcons/chevron-down' : 'MaterialCommunityIcons/chevron-up'}
              size={22}
              color={palette.accent}
            />
          </Floating>
        )}
      </View>
      {chosen && <ActForMember entry={chosen} onAct={act} onClose={() => setChosen(undefined)} />}
    </View>
  );
}

type RollCallProps = {event: EventRecord; missing: number; isMissingOnly: boolean; onPress: () => void};

/** Comes when sign-ups are closed and the training has begun, also on a page that was opened before. */
function RollCall({event, missing, isMissingOnly, onPress}: RollCallProps) {
  const now = useNow(true);
  if (!isPast(event.endEntryTime, now) || !isPast(event.startTime, now)) return null;
  return (
    <Floating label={isMissingOnly ? '显示全员' : '只看未到'} onPress={onPress}>
      {isMissingOnly ? (
        <Text size={12}>ALL</Text>
      ) : (
        <>
          <Icon name="MaterialCommunityIcons/bird" size={18} color={palette.accent} />
          <Text size={11}>{missing}</Text>
        </>
      )}
    </Floating>
  );
}

type GroupHeaderProps = {
  section: Section;
  isOwn: boolean;
  isClosed: boolean;
  isEnd: boolean;
  onPress: (name: string) => void;
};

function GroupHeader({section, isOwn, isClosed, isEnd, onPress}: GroupHeaderProps) {
  const {name, limit, color, fontColor, counts} = section;
  const {total, onLeave, checkedIn} = counts;
  const ink = {color: fontColor};
  const noShows = isEnd ? total - onLeave - checkedIn : 0;
  return (
    <Pressable
      role="button"
      aria-label={`${name}组`}
      aria-expanded={!isClosed}
      onPress={() => onPress(name)}
      style={[styles.header, {backgroundColor: color}]}
    >
      <Text size={14} style={ink}>
        {`${name}组\u3000`}
      </Text>
      {isOwn && <Icon name="MaterialCommunityIcons/star" size={16} color={fontColor} />}
      <View style={styles.counts}>
        <Icon name="MaterialCommunityIcons/account" size={15} color={fontColor} />
        <Text size={12} style={ink}>
          {limit === undefined ? total : `${total}/ ${limit}`}
        </Text>
        {onLeave > 0 && (
          <Count icon="MaterialCommunityIcons/close-circle" count={onLeave} color={fontColor} />
        )}
        {checkedIn > 0 && (
          <Count icon="MaterialCommunityIcons/check-circle" count={checkedIn} color={fontColor} />
        )}
        {noShows > 0 && <Count icon="MaterialCommunityIcons/bird" count={noShows} color={fontColor} />}
      </View>
      {total > 0 && (
        <Icon
          name={isClosed ? 'MaterialCommunityIcons/chevron-down' : 'MaterialCommunityIcons/chevron-up'}
          size={20}
          color={fontColor}
        />
      )}
    </Pressable>
  );
}

type CountProps = {
  icon:
    | 'MaterialCommunityIcons/close-circle'
    | 'MaterialCommunityIcons/check-circle'
    | 'MaterialCommunityIcons/bird';
  count: number;
  color: string;
};
const Count = ({icon, count, color}: CountProps) => (
  <>
    <Icon name={icon} size={14} color={color} />
    <Text size={12} style={{color}}>
      {count}
    </Text>
  </>
);

type MemberProps = {
  entry: EntryRecord;
  color: string;
  isEnd: boolean;
  onPress?: (entry: EntryRecord) => void;
  onLongPress?: (entry: EntryRecord) => void;
};

const Member = memo(({entry, color, isEnd, onPress, onLongPress}: MemberProps) => {
  const {userName, avatar, isMan, isStridon, isCancel, isCheckIn, createdAt} = entry;
  return (
    <Pressable
      role={onPress && 'button'}
      aria-label={userName}
      disabled={!onPress}
      onPress={() => onPress?.(entry)}
      onLongPress={() => onLongPress?.(entry)}
      style={styles.member}
    >
      <View style={styles.mark}>
        {isStridon && <Icon name="MaterialCommunityIcons/rabbit" size={18} color={color} />}
      </View>
      <Avatar avatar={avatar} />
      <Icon
        name={isMan ? 'MaterialCommunityIcons/gender-male' : 'MaterialCommunityIcons/gender-female'}
        size={14}
        color={isMan ? palette.accent : palette.alarm}
      />
      <Text size={13} style={[styles.name, isCancel && styles.away]}>
        {userName}
      </Text>
      {isCancel && <Icon name="MaterialCommunityIcons/close-circle" size={16} color={palette.muted} />}
      {isCheckIn && <Icon name="MaterialCommunityIcons/check-circle" size={16} color="seagreen" />}
      {isEnd && isMissing(entry) && (
        <Icon name="MaterialCommunityIcons/bird" size={16} color={palette.muted} />
      )}
      <Text size={9} style={styles.time}>
        {timeText(createdAt, 'MM-DD HH:mm')}
      </Text>
    </Pressable>
  );
});

type FloatingProps = {label: string; onPress: () => void; children: React.ReactNode};
const Floating = ({label, onPress, children}: FloatingProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.button}>
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  page: {flex: 1},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    marginTop: 2,
  },
  counts: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs},
  member: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  mark: {width: 18},
  name: {flex: 1, color: palette.ink},
  away: {textDecorationLine: 'line-through', color: palette.muted},
  time: {color: palette.muted},
  end: {height: 100},
  floating: {position: 'absolute', right: space.m, bottom: space.m, gap: space.s},
  button: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.surface,
    boxShadow: '0 1px 4px #0005',
  },
});
