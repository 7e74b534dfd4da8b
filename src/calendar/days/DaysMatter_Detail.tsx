/*
 * Shows one countdown day on a card above a month calendar and, where params.canEdit allows it,
 * lets it be edited in place. The stored day and the draft are kept apart: inputs write to the
 * draft, saving hands both to changeDay, and its result becomes the stored day. A setting decides
 * whether the count goes by calendar days or to the second. Count, band colour and date text keep
 * to the stored day during an edit, while name, font colour and picture follow the draft.
 */
import {useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {usePictureAddress} from '@/platform/pictureAddress';
import {pictureOf} from '@/records/countdownDays';
import {picturePath} from '@/records/countdownPictures';
import {ClockFields, clockText, typedClock} from '@/shell/ClockFields';
import {getSysDate, getWeekDayCN} from '@/shell/CommonUtil';
import {saveSettings, useSettings} from '@/shell/settings';
import {useNow} from '@/shell/useNow';
import {useToday} from '@/shell/useToday';
import type {DayMatter} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {ColorChoice} from '@/ui/ColorChoice';
import {Icon} from '@/ui/Icon';
import {MonthPicker} from '@/ui/MonthPicker';
import {ScrollView} from '@/ui/ScrollView';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {palette, space, TOUCH} from '@/ui/theme';
import {useBeforeLeaving} from '@/ui/useBeforeLeaving';
import {useWindow} from '@/ui/window';
import {countdownColors, daysBetween, momentOf, splitTime, stateOf, weeksText} from '../countdown';
import {changeDay, type DayDraft, deleteDay} from './countdownList';
import {PALETTE} from './fontColors';
import {pickDayPicture} from './PictureBox';

/** One countdown day on a large card. Who opens it from the list can change it there. */
export function DaysMatter_Detail({route: {params}}: ScreenProps<'DaysMatter_Detail'>) {
  // Counts by calendar days until the setting has been saved otherwise.
  const {isDay_DayMatter: isDay = true} = useSettings();
  const today = useToday();
  // The route gives only the first value; after a save this state is newer than params.data.
  const [day, setDay] = useState(params.data);
  // The draft is also the edit mode: undefined means viewing. It holds the edited day and, once
  // one is chosen, the new picture.
  const [draft, setDraft] = useState<DayDraft>();
  const isEditing = draft !== undefined;
  const [isBusy, setIsBusy] = useState(false);
  const goBack = useLeave();
  const shown = draft?.day ?? day;
  // Spreading the draft keeps a picture that was already picked. The day is a new object each
  // time, which is how the question before leaving notices a change.
  const change = (changes: Partial<DayMatter>) => setDraft({...draft, day: {...shown, ...changes}});

  // Compares objects, not contents: a draft starts with the very object in day, so opening the
  // editor and leaving asks nothing, while typing a letter and deleting it again does ask. While
  // isBusy is set there is no question, which lets the screen close after a deletion.
  useBeforeLeaving(isEditing && (draft.day !== day || draft.picked !== undefined) && !isBusy, leave =>
    showMessage('\r\n修改还没有保存，要放弃么？\r\n', [
      {text: '取消', style: 'cancel'},
      {text: '放弃', style: 'destructive', onPress: leave},
    ]),
  );

  async function save() {
    if (!draft) return;
    setIsBusy(true);
    const stored = await changeDay(day, draft);
    setIsBusy(false);
    // Without a stored day the draft stays, and with it the edit mode and everything typed.
    if (!stored) return;
    // The result of changeDay, not the draft, becomes the day, so the next edit starts from what
    // was stored.
    setDay(stored);
    setDraft(undefined);
  }

  async function remove() {
    setIsBusy(true);
    const isDeleted = await deleteDay(day);
    // After a deletion isBusy stays set on purpose: clearing it would bring up the question about
    // unsaved changes on the way out. After a failure it is cleared, so that the buttons work
    // again.
    if (isDeleted) goBack();
    else setIsBusy(false);
  }

  async function pick() {
    const picked = await pickDayPicture();
    // Picking takes time, so the update works on the draft as it is by then and not on the one
    // from before the wait. If there is no draft any more, it stays undefined.
    if (picked) setDraft(draft => draft && {...draft, picked});
  }

  const editButton = isEditing
    ? ({icon: 'MaterialCommunityIcons/content-save-outline', label: '保存', onPress: save} as const)
    : ({
        icon: 'MaterialCommunityIcons/pencil-outline',
        label: '编辑',
        // Has to pass the same object and not a copy, or the untouched draft would count as
        // changed.
        onPress: () => setDraft({day}),
      } as const);

  return (
    <View style={styles.screen}>
      <AppTitle
        back2={{
          icon: isDay ? 'MaterialCommunityIcons/timer-outline' : 'MaterialCommunityIcons/timer-off-outline',
          label: '切换显示',
          // The choice goes into the settings, so it also holds for the next day that is opened.
          onPress: () => saveSettings({isDay_DayMatter: !isDay}),
        }}
        next2={
          isEditing && {
            icon: 'MaterialCommunityIcons/delete-outline',
            label: '删除',
            onPress: () => void remove(),
          }
        }
        next={params.canEdit && !isBusy && editButton}
      />
      <ScrollView contentContainerStyle={styles.page}>
        <Card
          day={shown}
          countedDay={day}
          picked={draft?.picked}
          isDay={isDay}
          onName={isEditing ? name => change({name}) : undefined}
          onPicture={isEditing ? pick : undefined}
          onTime={isEditing ? time => change({time}) : undefined}
        />
        {isEditing && (
          <View style={styles.choice}>
            <Text size={12} style={styles.label}>
              APP启动时，显示该倒计时(已结束的比赛除外)
            </Text>
            <Switch
              label="APP启动时，显示该倒计时"
              value={!!shown.isDefault}
              onValueChange={isDefault => change({isDefault})}
            />
          </View>
        )}
        <View style={[styles.frame, {borderColor: colorsOf(day, isDay, Date.now()).band}]}>
          <MonthPicker
            selected={shown.date}
            marked={today}
            opensAt={today}
            firstDayOffered="1900-01-01"
            lastDayOffered="2099-12-31"
            onSelect={isEditing ? date => change({date}) : undefined}
          />
        </View>
        {isEditing && (
          <View style={styles.frame}>
            <Text size={12} style={styles.title}>
              {'  选择字体颜色'}
            </Text>
            <ColorChoice
              colors={PALETTE}
              chosen={fontColorOf(shown)}
              onChoose={fontColor => change({fontColor})}
            />
          </View>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * A chosen colour wins; without one the text is white for a day with a picture and black
 * otherwise.
 */
const fontColorOf = (day: DayMatter) => day.fontColor || (pictureOf(day) ? '#FFFFFF' : '#000000');
/**
 * A missing time counts as midnight. One that momentOf refuses gives 0, the start of 1970, so the
 * day shows as long past and the arithmetic still has a number.
 */
const startOf = ({date, time}: DayMatter) => momentOf(date, time || '00:00:00') ?? 0;

function colorsOf(day: DayMatter, isDay: boolean, now: number) {
  if (isDay) return countdownColors[stateOf(daysBetween(getSysDate(), day.date))];
  const left = startOf(day) - now;
  // splitTime cuts towards zero, so anything less than 24 hours before or after the start counts
  // as today: 23 hours ahead has 0 days and gets that colour, 25 hours ahead has 1 and gets the
  // one for days ahead.
  return countdownColors[splitTime(left).days === 0 ? 'today' : stateOf(left)];
}

type CardProps = {
  day: DayMatter;
  /** The count stays with the stored date until the change is saved. */
  countedDay: DayMatter;
  /**
   * The new picture from the draft; it covers the stored one until the change is saved.
   */
  picked?: string;
  isDay: boolean;
  /** Given while the day is edited. */
  onName?: (name: string) => void;
  /**
   * Without it the picture can't be pressed and has no label.
   */
  onPicture?: () => void;
  /**
   * Its presence also brings up the clock fields and takes the time out of the date line.
   */
  onTime?: (time: string) => void;
};

function Card({day, countedDay, picked, isDay, onName, onPicture, onTime}: CardProps) {
  const {width} = useWindow();
  // The running time is asked for only when the count goes to the second; by calendar days the
  // figures shown don't depend on it.
  const now = useNow(!isDay);
  // The typed texts are kept apart from day.time, which is always padded. Reading them back from
  // there would turn a field into "0" the moment it was emptied. The function runs once, when the
  // card first appears.
  const [clock, setClock] = useState(() => typedClock(day.time));
  const stored = usePictureAddress(picturePath(day));
  const fresh = usePictureAddress(picked);
  // Both addresses are looked up in each render, as hooks must be; the freshly picked one goes
  // first.
  const picture = fresh ?? stored;
  const {band} = colorsOf(countedDay, isDay, now);
  // The window's width less the page's padding on both sides. The picture's least height follows
  // from it, 100 less.
  const side = width - 2 * space.l;
  return (
    <View style={[styles.card, {width: side}]}>
      <View style={[styles.band, {backgroundColor: band}]}>
        {!onName && day.isDefault && <Icon name="MaterialCommunityIcons/star" size={22} color="gold" />}
        {onName ? (
          <TextInput
            aria-label="比赛名称"
            value={day.name}
            onChangeText={onName}
            maxLength={28}
            placeholder="马拉松"
            style={styles.nameField}
          />
        ) : (
          <Text size={18} role="heading" style={styles.name}>
            {day.name}
          </Text>
        )}
      </View>
      <Pressable
        disabled={!onPicture}
        aria-label={onPicture && '选择图片'}
        onPress={onPicture}
        style={[styles.picture, {minHeight: side - 100}]}
      >
        {picture && <Image source={{uri: picture}} resizeMode="cover" style={StyleSheet.absoluteFill} />}
        <Count day={countedDay} isDay={isDay} now={now} fontColor={fontColorOf(day)} hasPicture={!!picture} />
      </Pressable>
      <View style={[styles.foot, {borderColor: band}]}>
        <Text size={13} style={styles.date}>
          {`${countedDay.date} ${getWeekDayCN(countedDay.date)}${isDay || onTime ? '' : ` ${day.time ?? '00:00:00'}`}`}
        </Text>
        {onTime && (
          <ClockFields
            value={clock}
            onChange={typed => {
              // The fields keep the raw text while the draft gets a full time: "7", "30" and an
              // empty field are passed on as 07:30:00.
              setClock(typed);
              onTime(clockText(typed));
            }}
          />
        )}
      </View>
    </View>
  );
}

type CountProps = {day: DayMatter; isDay: boolean; now: number; fontColor: string; hasPicture: boolean};

/**
 * The day is the stored one, but colour and picture are those of the draft, so a new colour shows
 * at once and a new date only after saving.
 */
function Count({day, isDay, now, fontColor, hasPicture}: CountProps) {
  const left = startOf(day) - now;
  const whole = isDay ? daysBetween(getSysDate(), day.date) : left;
  // The sign is taken off before splitting, so that it appears once, in front of the days. A start
  // 26 hours ago leaves whole below 0 and splits into 1 day and 2 hours, shown as -1 with 2 : 0 :
  // 0.
  const time = splitTime(Math.abs(left));
  const days = isDay ? Math.abs(whole) : time.days;
  const figure = {color: fontColor};
  const unit = {color: hasPicture ? palette.heading : palette.muted};
  const clock = [time.hours, time.minutes, time.seconds];
  // From 1000 days on the figure shrinks from 90 to 60 to leave room for the fourth digit. The
  // weeks are made from days without their sign, and up to 7 days that line is empty.
  return (
    <>
      <View style={styles.count}>
        <Text title style={[figure, {fontSize: days > 999 ? 60 : 90}]}>
          {`${whole < 0 ? '-' : ''}${days}`}
        </Text>
        <Text size={13} style={unit}>
          {' 天 '}
        </Text>
        {!isDay && (
          <Text title style={[figure, styles.clock]}>
            {clock.map((part, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: hours, minutes and seconds
              <Text key={place}>
                {place > 0 && <Text style={unit}>{' : '}</Text>}
                {part}
              </Text>
            ))}
          </Text>
        )}
      </View>
      <Text size={20} style={[figure, {textShadowColor: fontColor, textShadowRadius: 2}]}>
        {weeksText(days)}
      </Text>
    </>
  );
}

/**
 * The card hides what overflows, so the band and the picture, which fills its box behind the
 * count, are cut to the rounded corners.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {alignItems: 'center', padding: space.l, gap: space.l, paddingBottom: 60},
  card: {
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: palette.surface,
    boxShadow: '0 2px 8px #0002',
  },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    minHeight: 56,
    padding: space.s,
  },
  name: {flexShrink: 1, textAlign: 'center', fontWeight: '600', color: palette.onAccent},
  nameField: {
    flex: 1,
    height: TOUCH,
    textAlign: 'center',
    fontSize: 18,
    color: palette.onAccent,
    borderBottomWidth: 1,
    borderColor: palette.onAccent,
  },
  picture: {alignItems: 'center', justifyContent: 'center', padding: space.m},
  count: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'center'},
  clock: {fontSize: 30},
  foot: {alignItems: 'center', gap: space.s, padding: space.s, borderTopWidth: 1},
  date: {color: palette.ink},
  choice: {flexDirection: 'row', alignItems: 'center', gap: space.m, alignSelf: 'stretch'},
  label: {flex: 1, color: palette.ink},
  frame: {
    alignSelf: 'stretch',
    paddingVertical: space.s,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  title: {paddingBottom: space.s, color: palette.muted},
});
