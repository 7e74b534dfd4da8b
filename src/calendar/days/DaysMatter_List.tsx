import {Image, Pressable, StyleSheet, View} from 'react-native';
import {usePictureAddress} from '@/platform/pictureAddress';
import {pictureOf} from '@/records/countdownDays';
import {picturePath} from '@/records/countdownPictures';
import {countdownDays} from '@/records/lists';
import {getSysDate, getWeekDayCN} from '@/shell/CommonUtil';
import {saveSettings, useSettings} from '@/shell/settings';
import {useStoredList} from '@/shell/storedList';
import {useToday} from '@/shell/useToday';
import type {DayMatter} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {EmptyBox} from '@/ui/EmptyBox';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {countdownColors, daysBetween, stateOf, weeksText} from '../countdown';
import {deleteDay} from './countdownList';

/** The days that the runner counts down to, as tiles or as rows. */
export function DaysMatter_List({navigation, route: {params}}: ScreenProps<'DaysMatter_List'>) {
  const {rows, state} = useStoredList(countdownDays);
  const {isBig_DayMatter: isBig, showPast = false, canEvent = false} = useSettings();
  const today = useToday();
  const shown = rows.filter(({date}) => showPast || date >= today);
  const open = (data: DayMatter) => {
    closeSwipedRow();
    navigation.navigate('DaysMatter_Detail', {data, canEdit: true});
  };
  const keyed = shown.map((day, place) => ({
    day,
    key: `${day.date} ${day.name} ${place}`,
    onOpen: () => open(day),
  }));
  return (
    <View style={styles.screen}>
      <AppTitle
        title={params.description}
        back2={{
          icon: isBig ? 'MaterialCommunityIcons/format-list-bulleted' : 'MaterialCommunityIcons/view-grid',
          label: '切换显示',
          onPress: () => saveSettings({isBig_DayMatter: !isBig}),
        }}
        next={{
          icon: 'Entypo/plus',
          label: '新增比赛日',
          onPress: () => navigation.navigate('DaysMatter_Add'),
        }}
      />
      <ScrollView>
        {shown.length === 0 && state !== 'new' && (
          <EmptyBox text={'这里空空如也\n请点击右上方的 '} icon="Entypo/plus" after="，新加一个吧。" />
        )}
        {isBig ? (
          <View style={styles.tiles}>
            {keyed.map(({key, ...day}) => (
              <Tile key={key} {...day} />
            ))}
          </View>
        ) : (
          <SwipeArea>
            {keyed.map(({key, ...day}) => (
              <Row key={key} {...day} />
            ))}
          </SwipeArea>
        )}
        <Choice label="显示过去的事件" value={showPast} onChange={value => saveSettings({showPast: value})} />
        <Choice
          label="编辑倒计日时，同时写入手机的日历事件"
          value={canEvent}
          onChange={value => saveSettings({canEvent: value})}
        />
        <View style={styles.end} />
      </ScrollView>
    </View>
  );
}

type DayProps = {day: DayMatter; onOpen: () => void};

function useCount({date}: DayMatter) {
  const days = daysBetween(getSysDate(), date);
  return {days, colors: countdownColors[stateOf(days)]};
}

function Tile({day, onOpen}: DayProps) {
  const {width} = useWindow();
  const {days, colors} = useCount(day);
  const picture = usePictureAddress(picturePath(day));
  const side = (width - 3 * space.s) / 2;
  const fontColor = day.fontColor || (pictureOf(day) ? 'white' : 'black');
  const glow = {color: fontColor, textShadowColor: fontColor, textShadowRadius: 2};
  return (
    <Pressable
      role="button"
      aria-label={`${day.name} ${days} 天`}
      onPress={onOpen}
      style={({pressed}) => [styles.tile, {width: side, minHeight: side}, pressed && styles.pressed]}
    >
      <View style={[styles.band, {backgroundColor: colors.band}]}>
        {day.isDefault && <Star size={16} />}
        <Text size={13} numberOfLines={2} style={styles.tileName}>
          {day.name}
        </Text>
      </View>
      <View style={styles.middle}>
        {picture && <Image source={{uri: picture}} resizeMode="cover" style={StyleSheet.absoluteFill} />}
        <Text title size={50} style={{color: fontColor}}>
          {days}
        </Text>
        <Text size={11} style={glow}>
          {weeksText(days)}
        </Text>
      </View>
      <Text size={11} style={[styles.foot, {borderColor: colors.band}]}>
        {`${day.date} ${getWeekDayCN(day.date)}`}
      </Text>
    </Pressable>
  );
}

function Row({day, onOpen}: DayProps) {
  const {days, colors} = useCount(day);
  const picture = usePictureAddress(picturePath(day));
  const remove = () => {
    closeSwipedRow();
    void deleteDay(day);
  };
  return (
    <SwipeRow
      width={60}
      buttons={<SwipeButton label="删除" background={color.ResultList.hiddenRow.delBg} onPress={remove} />}
    >
      <Pressable role="button" aria-label={`${day.name} ${days} 天`} onPress={onOpen} style={styles.row}>
        <View style={styles.picture}>
          {picture ? (
            <Image source={{uri: picture}} style={StyleSheet.absoluteFill} />
          ) : (
            <Icon name="MaterialIcons/broken-image" size={26} color={palette.off} />
          )}
          {day.isDefault && (
            <View style={styles.corner}>
              <Star size={16} />
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <Text size={14} style={styles.name}>
            {day.name}
          </Text>
          <Text size={10} style={{color: colors.date}}>
            {day.date}
          </Text>
        </View>
        <Text size={16} style={[styles.cell, styles.count, {backgroundColor: colors.count}]}>
          {days}
        </Text>
        <Text size={11} style={[styles.cell, {backgroundColor: colors.date}]}>
          天
        </Text>
      </Pressable>
    </SwipeRow>
  );
}

const Star = ({size}: {size: number}) => <Icon name="MaterialCommunityIcons/star" size={size} color="gold" />;

type ChoiceProps = {label: string; value: boolean; onChange: (value: boolean) => void};

const Choice = ({label, value, onChange}: ChoiceProps) => (
  <View style={styles.choice}>
    <Text size={12} style={styles.label}>
      {label}
    </Text>
    <Switch label={label} value={value} onValueChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s},
  tile: {
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: palette.surface,
    boxShadow: '0 1px 4px #0002',
  },
  pressed: {opacity: 0.7},
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    minHeight: 36,
    paddingHorizontal: space.s,
  },
  tileName: {flexShrink: 1, textAlign: 'center', color: palette.onAccent},
  middle: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space.xs},
  foot: {padding: space.xs, borderTopWidth: 1, textAlign: 'center', color: palette.ink},
  row: {
    flexDirection: 'row',
    minHeight: TOUCH + space.s,
    backgroundColor: palette.surface,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  picture: {width: TOUCH + space.s, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  corner: {position: 'absolute', left: 2, top: 2},
  texts: {flex: 1, minWidth: 0, justifyContent: 'center', padding: space.xs},
  name: {color: palette.ink},
  cell: {
    minWidth: 32,
    paddingHorizontal: space.xs,
    textAlign: 'center',
    textAlignVertical: 'center',
    alignContent: 'center',
    color: palette.onAccent,
  },
  count: {minWidth: 56, fontWeight: '600'},
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: TOUCH,
    paddingHorizontal: space.m,
  },
  label: {flex: 1, color: palette.ink},
  end: {height: 100},
});
