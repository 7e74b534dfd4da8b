/*
 * Lists the stored routes, narrowed by a keyword, and lets the runner open, copy, move, delete or
 * draw one. The rows come from routeList; the screen keeps only the keyword and the message of the
 * work in progress. Opening, copying, deleting and adding run through one gate that lets a single
 * job in and shows its errors. Once the list has been read, sample routes are added if the
 * settings don't say that this was done.
 */
import dayjs from 'dayjs';
import {memo, useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {routeList} from '@/records/lists';
import {AddNewTrack, GetTrackDetailJson, isSameKey, moveRoute, removeRoute} from '@/records/RunDataUtil';
import {copyJson, toKM} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {saveSettings} from '@/shell/settings';
import {useStoredList} from '@/shell/storedList';
import type {ScreenProps} from '@/types/routes';
import type {RouteRow} from '@/types/track';
import {AppTitle} from '@/ui/AppTitle';
import {DraggedList} from '@/ui/DraggedList';
import {EmptyBox} from '@/ui/EmptyBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Loading} from '@/ui/Loading';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {PlaceSearch} from '../editor/PlaceSearch';
import {askForPlace, findRoughPlace} from '../ownPlace';
import {providerFor, screenOf} from '../provider';
import {loadSample} from './samples';
import {deleteShareTrack} from './sharing';
import {useSharedRoute} from './useSharedRoute';

const HELP =
  '\r\n点击可选择路线\r\n左滑可删除计划\r\n长按可拖动排序\r\n\r\n可自己编辑路线\r\n可把跑步轨迹保存为路线\r\n可把微信里的gpx/fit文件导入路线';
const EMPTY =
  'The city is so empty\n只因为这里没有路\n\n可点右上角的+添加路线\n可从跑步结果保存路线\n可复制朋友的分享路线\n可导入GPX文件\n\n跑步时可以语音导航';

/** The runner's routes. */
export function TrackList({navigation, route: {params}}: ScreenProps<'TrackList'>) {
  // The list can be opened without params. The default 'TRACK_LIST' is handed on to the detail
  // screen, which offers its editing actions for that value alone.
  const {from = 'TRACK_LIST', planDay} = params ?? {};
  const {rows, state} = useStoredList(routeList);
  const [keyword, setKeyword] = useState('');
  // The text is also the switch: the dialog is visible as long as it isn't empty.
  const [busyWith, setBusyWith] = useState('');
  // A ref, because a second tap can arrive before React has rendered again, and a state would
  // still hold the old value then.
  const isBusy = useRef(false);
  useSharedRoute(isLoading => setBusyWith(isLoading ? '正在读入...' : ''));

  // A damaged list counts as read, so it can be used and filled. After 'failed' neither the
  // spinner nor the empty box appears, and no samples are added to a list that couldn't be read.
  const isRead = state === 'read' || state === 'damaged';
  useEffect(() => {
    // The setting, and not an empty list, decides: a runner who has deleted all samples doesn't
    // get them back on the next opening.
    if (isRead && !GlobalState.config.Default_Track_List) void loadFirstSamples();
  }, [isRead]);

  // An empty keyword is part of any name, so it keeps all rows. Upper and lower case count as
  // different.
  const shown = rows.filter(({name}) => name.includes(keyword));

  /** One thing at a time, however often a button is tapped. */
  async function wait(message: string, work: () => Promise<void>, title?: string) {
    // A call during other work is dropped, not queued.
    if (isBusy.current) return;
    isBusy.current = true;
    setBusyWith(message);
    try {
      await work();
    } catch (error) {
      // Work reports a failure by throwing; the text of the error is what the runner reads.
      // Callers need no catch of their own.
      showMessage(`\r\n${error instanceof Error ? error.message : error}\n`, undefined, title);
    } finally {
      // Released in finally, since after an error the gate would otherwise stay shut for as long
      // as the screen lives.
      isBusy.current = false;
      setBusyWith('');
    }
  }

  const addTrack = () =>
    wait(
      '正在定位...',
      async () => {
        // The place has to be known first, because it decides which map's editor is opened and
        // where it starts.
        const center = await askForPlace(findRoughPlace);
        navigation.navigate(screenOf.editor[providerFor(center)], {
          mode: 'ADD',
          name: `手绘路线${dayjs().format('YYYY-MM-DD')}`,
          totalDistance: 0,
          polylines: [],
          center,
        });
      },
      'Error',
    );

  const read = async ({key}: RouteRow) => {
    const route = await GetTrackDetailJson(key).catch(() => null);
    // Two failures are told apart: a read that threw has become null and says '读取失败', while an
    // answer without a key says '不存在'. Past this line the route has a key.
    if (route?.key === undefined) throw new Error(`路线的数据${route ? '不存在' : '读取失败'}`);
    return route;
  };

  const open = (row: RouteRow) =>
    wait('正在读入...', async () => {
      // The stored key and isSample are taken out of the route, so that those of the row are the
      // ones passed on.
      const {key: _, isSample: _isSample, ...route} = await read(row);
      navigation.navigate('Track_Detail', {...route, from, key: row.key, isSample: row.isSample, planDay});
    });

  const copy = (row: RouteRow) =>
    wait('正在读入...', async () => {
      const {name, totalDistance = 0, polylines, wayPoints} = await read(row);
      const copied = copyJson({polylines, wayPoints});
      // The copy gets a key made from the time and empty share fields. With the trackId of the
      // original, deleting the copy would take back the original's share.
      await AddNewTrack({
        key: String(Date.now()),
        name: `${name}-copy`,
        totalDistance,
        shareStr: '',
        trackId: '',
        ...copied,
      });
    });

  const remove = (row: RouteRow) =>
    wait('正在处理...', async () => {
      // The cloud goes first: the row holds the trackId, and once it was gone the share could no
      // longer be taken back from here. If the cloud fails, the row stays.
      if (await deleteShareTrack(row.trackId)) await removeRoute(row.key);
      else showMessage('\r\n服务器链接失败，请稍后再试\r\n');
    });

  /** Rows aren't drawn again when others move, so the first one is looked up now. */
  const toTop = ({key}: RouteRow) =>
    void moveRoute(key, routeList.rows().find(first => !isSameKey(first.key, key))?.key);

  async function drop(place: number, to: number) {
    // Among search results the neighbours aren't those of the whole list, so a drop there is
    // refused; false tells the list that nothing was moved.
    if (keyword) {
      showMessage('\r\n检索模式时，不能排序\r\n');
      return false;
    }
    const moved = shown[place];
    // `to` counts in the list without the moved row. With A, B, C, D, moving A to 2 looks into B,
    // C, D and finds D, which gives B, C, A, D. At the end there is no row to find, and moveRoute
    // gets undefined.
    const before = shown.filter(row => row !== moved)[to];
    return (await moveRoute(moved.key, before?.key)) === 0;
  }

  return (
    <View style={styles.screen}>
      <AppTitle
        title="路线一览"
        next2={{icon: 'MaterialCommunityIcons/help', label: '说明', onPress: () => showMessage(HELP)}}
        next={{icon: 'MaterialCommunityIcons/plus', label: '添加路线', onPress: addTrack}}
      />
      <PlaceSearch onSearch={setKeyword} onClear={() => setKeyword('')} />
      {!isRead && state !== 'failed' && <Loading canTilte={false} />}
      {isRead && shown.length === 0 && <EmptyBox isCentered text={EMPTY} />}
      {isRead && rows.length === 0 && (
        <View style={styles.samples}>
          <GradientButton label=" 路线样本" height={TOUCH} onPress={loadSample} />
        </View>
      )}
      {shown.length > 0 && (
        <SwipeArea style={styles.screen}>
          <DraggedList onMove={drop}>
            {shown.map(row => (
              <TrackRow key={row.key} row={row} onOpen={open} onCopy={copy} onTop={toTop} onRemove={remove} />
            ))}
          </DraggedList>
        </SwipeArea>
      )}
      <LoadingDialog visible={busyWith !== ''} message={busyWith} />
    </View>
  );
}

/** The mark that they are there waits for the store: what wasn't stored comes with the next opening. */
async function loadFirstSamples() {
  if ((await loadSample()) === 0) saveSettings({Default_Track_List: true});
}

type TrackRowProps = {
  row: RouteRow;
  onOpen: (row: RouteRow) => void;
  onCopy: (row: RouteRow) => void;
  onTop: (row: RouteRow) => void;
  onRemove: (row: RouteRow) => void;
};

/**
 * Only a new row object causes a redraw, so a row changed in place would keep its old look. The
 * handlers may stem from an earlier render: they have to read what changes from a ref or from the
 * store, as `wait` and `toTop` do.
 */
const TrackRow = memo(
  function TrackRow({row, onOpen, onCopy, onTop, onRemove}: TrackRowProps) {
    const {name, totalDistance, trackId} = row;
    const {copyBg, topBg, delBg} = color.ResultList.hiddenRow;
    // Makes the handler for a swipe button: the row is closed before the action starts, so it
    // doesn't stay open behind a dialog.
    const andClose = (act: (row: RouteRow) => void) => () => {
      closeSwipedRow();
      act(row);
    };
    return (
      <SwipeRow
        width={180}
        buttons={
          <>
            <SwipeButton label="复制" background={copyBg} onPress={andClose(onCopy)} />
            <SwipeButton label="置顶" background={topBg} onPress={andClose(onTop)} />
            <SwipeButton label="删除" background={delBg} onPress={andClose(onRemove)} />
          </>
        }
      >
        <Pressable
          role="button"
          aria-label={name}
          onPress={() => onOpen(row)}
          style={({pressed}) => [styles.row, pressed && styles.pressed]}
        >
          <Text size={14} numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {trackId !== '' && (
            <Icon name="MaterialCommunityIcons/share-variant" size={14} color={palette.muted} />
          )}
          <Text size={13} style={styles.distance}>
            {toKM(totalDistance || 0)} km
          </Text>
          <Icon name="Entypo/chevron-right" color={palette.off} />
        </Pressable>
      </SwipeRow>
    );
  },
  (before, after) => before.row === after.row,
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  samples: {marginHorizontal: space.m},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 52,
    paddingLeft: space.l,
    paddingRight: space.xs,
    backgroundColor: palette.surface,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  pressed: {backgroundColor: palette.raised},
  name: {flex: 1, color: palette.ink},
  distance: {color: palette.accent},
});
