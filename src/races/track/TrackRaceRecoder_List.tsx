/*
 * Lists the stored track races and leads to adding, opening, deleting and backing them up. The
 * rows come from a stored list that this screen only reads; deleting goes through `removeRace`,
 * and opening hands the whole record to the detail screen. An event raised after a finished race
 * was stored brings the list back to its top. What concerns the cloud, that is the button, the
 * popup and the question after deleting, depends on `hasCloud`.
 */
import {useEffect, useRef, useState} from 'react';
import {FlatList, Pressable, StyleSheet} from 'react-native';
import {backupId, cloud, hasCloud, isUploaded} from '@/cloud';
import {showMessage} from '@/platform/message';
import {trackRaces} from '@/records/lists';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {useStoredList} from '@/shell/storedList';
import type {TrackRaceRecord} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {EmptyBox} from '@/ui/EmptyBox';
import {Icon} from '@/ui/Icon';
import {Loading} from '@/ui/Loading';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {removeRace} from './myRaces';
import {TrackRaceRecoderDataTransferPopup} from './TrackRaceRecoderDataTransferPopup';

/** All races that were timed on the track, newest first. */
export function TrackRaceRecoder_List({navigation, route}: ScreenProps<'TrackRaceRecoder_List'>) {
  const {rows, state} = useStoredList(trackRaces);
  const list = useRef<FlatList>(null);
  const [isTransferShown, setIsTransferShown] = useState(false);
  const add = () => navigation.navigate('TrackRaceRecoder_Add');

  // The event comes from the callback of `trackRace`, once `addRace` has answered 0. What `listen`
  // returns is handed to React as the cleanup.
  useEffect(
    () =>
      listen('REFRESH_TRACK_RACE_RESULT_LIST', () => {
        // A row left open would keep its delete button in view while the rows move below a new
        // race.
        closeSwipedRow();
        // There is no list to scroll while the loading sign is in its place, hence the `?.`.
        list.current?.scrollToOffset({offset: 0, animated: false});
      }),
    [],
  );

  // In the state 'new' the loading sign takes the place of the list, so the hint for an empty list
  // doesn't show up too early. Rows are keyed by their gun time, the same value that `removeRace`
  // takes.
  return (
    <SwipeArea style={styles.screen}>
      <AppTitle
        title={route.params?.description}
        next2={
          hasCloud && {icon: 'Ionicons/cloud', label: '云端备份', onPress: () => setIsTransferShown(true)}
        }
        next={{icon: 'MaterialCommunityIcons/plus', label: '新增比赛', onPress: add}}
      />
      {state === 'new' ? (
        <Loading canTilte={false} />
      ) : (
        <FlatList
          ref={list}
          data={rows}
          keyExtractor={({fireTimeMillisecond}) => String(fireTimeMillisecond)}
          ListEmptyComponent={Empty}
          renderItem={({item}) => (
            <Row
              race={item}
              onOpen={() => navigation.navigate('TrackRaceRecoder_Detail', {from: 'RESULT_LIST', data: item})}
            />
          )}
        />
      )}
      {hasCloud && (
        <TrackRaceRecoderDataTransferPopup
          title="上传&下载跑步数据"
          visible={isTransferShown}
          onTouchOutside={() => setIsTransferShown(false)}
        />
      )}
    </SwipeArea>
  );
}

/**
 * Deleting needs nothing but the race and is done from here. Opening needs the navigation, which
 * the list has, and comes in as `onOpen`.
 */
function Row({race, onOpen}: {race: TrackRaceRecord; onOpen: () => void}) {
  const {day, raceName, athletList} = race;
  return (
    <SwipeRow
      width={50}
      buttons={
        <SwipeButton
          label="删除"
          background={color.ResultList.hiddenRow.delBg}
          onPress={() => deleteRace(race)}
        />
      }
    >
      <Pressable
        role="button"
        onPress={() => {
          // Closed first, so that no row stands open when the user comes back from the result.
          closeSwipedRow();
          onOpen();
        }}
        style={styles.row}
      >
        <Text size={13} style={styles.day}>
          {day}
        </Text>
        <Text size={14} numberOfLines={2} style={styles.name}>
          {raceName}
        </Text>
        <Text size={13} style={styles.day}>
          {athletList.length}人
        </Text>
        <Icon name="Entypo/chevron-right" size={18} color={palette.muted} />
      </Pressable>
    </SwipeRow>
  );
}

/** The race goes at once; its copy in the cloud only if the user wants it to. */
async function deleteRace(race: TrackRaceRecord) {
  closeSwipedRow();
  // The gun time identifies the race. Any code but 0 means that it wasn't removed, and then its
  // copy in the cloud isn't asked about either.
  const code = await removeRace(race.fireTimeMillisecond);
  // Taken out into a constant so that the check below still holds for TypeScript inside the
  // `onPress` callback, which runs later.
  const {objectId} = race;
  // The question is asked only if there is a copy to delete: the race has an `objectId` and counts
  // as uploaded under the backup id of the present settings.
  if (code !== 0 || !hasCloud || !objectId || !isUploaded(race, backupId(GlobalState.config))) return;
  showMessage('\r\n要删除服务器的数据么？', [
    {text: 'Yes', onPress: () => void cloud.backup.DeleteDataTransfer(objectId)},
    {text: 'No', style: 'cancel'},
  ]);
}

/**
 * One sentence in two parts: the plus icon between them is the one of the button in the title that
 * adds a race.
 */
const Empty = () => (
  <EmptyBox
    text={'用于跑道/环形赛道等的比赛计时，志愿者用的\n\n这里空空如也\n请点击右上方的 '}
    icon="MaterialCommunityIcons/plus"
    after="，加个比赛，熟悉一下操作吧。"
  />
);

/**
 * `day` also serves the number of athletes at the other end of the row. `name` takes the width
 * that is left.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH + space.s,
    paddingHorizontal: space.m,
    gap: space.s,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  day: {color: palette.muted},
  name: {flex: 1, color: palette.ink},
});
