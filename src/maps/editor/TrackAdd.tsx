/*
 * Lets the user build or edit a route by dragging a map under a fixed cross-hair. The drawing is
 * an immutable value held by `useDrawing`; the buttons, slider and searches hand `change` a
 * function that turns the current drawing into the next one. `moving` switches between two modes,
 * drawing and moving points, and with them the buttons and the help text. Saving turns the drawing
 * into a plain route, gives it to `callbackRefresh` or else to `AddNewTrack`, and leaves the
 * screen only once it is stored.
 */
import {useEffect, useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {SearchMap} from '@/records/placeSearch';
import {AddNewTrack, DeleteAllGPX} from '@/records/RunDataUtil';
import {toKM} from '@/shell/CommonUtil';
import {AMAP_WEB_KEY} from '@/shell/Constants';
import {GetProcessJson} from '@/shell/LocalStore';
import type {ScreenProps} from '@/types/routes';
import type {Place} from '@/types/track';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {EditPageTitleGradient} from '@/ui/EditPageTitleGradient';
import {Slider} from '@/ui/Slider';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {useInFront} from '@/ui/useInFront';
import {MapButton} from '../marks/MapButton';
import {useOwnPlace} from '../ownPlace';
import {providerOfScreen} from '../provider';
import {CrossHair} from './CrossHair';
import {DrawingMap} from './DrawingMap';
import * as board from './drawing';
import {type EditorButton, EditorButtons} from './EditorButtons';
import {NamePopup} from './NamePopup';
import {PlaceSearch} from './PlaceSearch';
import {useCarefulLeave} from './useCarefulLeave';
import {useDrawing} from './useDrawing';

/**
 * `moving` decides which text is shown. Nothing links them to the button list, so a changed label
 * or button has to be carried over here by hand.
 */
const HELP = {
  drawing:
    '\r\n拖动地图，把十字中心移到路点\n\n按[添加]，把中心点添加到路线\n\n按[分段]，断开路线，开始新段\n\n按[撤销]，撤销[添加]或[分段]\n\n按[移动路点]，可调整路点位置\n\n按[保存]，保存路线，同时返回',
  moving:
    '\r\n十字中心代表当前路点的位置\n\n拖动地图，把路点移到新位置\n\n按[前一个]，定位到前一个路点\n\n按[后一个]，定位到后一个路点\n\n按[删除]，可删除当前的路点\n\n按[确定]，回到编辑路线模式\n\n',
};

/**
 * Height of the distance strip. The map's `bottom`, the offset of the toggle button and the
 * strip's own style share it, so they stay in step when it changes.
 */
const STRIP = 45;

/** Draws a route under a cross-hair, point by point. */
export function TrackAdd({
  navigation,
  route: {name: screen, params},
}: ScreenProps<'Track_Add' | 'MapBox_Track_Add'>) {
  const {mode, from, shareName, center: start} = params;
  const [name, setName] = useState(params.name ?? '');
  const [showWayPoint, setShowWayPoint] = useState(false);
  const [showEditName, setShowEditName] = useState(false);
  // Search results pile up here over several searches until the search field is cleared.
  const [found, setFound] = useState<Place[]>([]);
  // A ref, because a second tap before the next render would still read the old value of a state.
  const isSaving = useRef(false);
  const goBack = useLeave();
  const inFront = useInFront();
  const provider = providerOfScreen(screen);
  const ownPlace = useOwnPlace();
  // The centre starts as null, so `addPoint` does nothing until a place is known. With a `from`
  // the drawing counts as modified from the start: there is something to lose before anything is
  // drawn.
  const {drawing, change, map, onBegin, onRest} = useDrawing(provider, () =>
    board.openDrawing(params, null, !!from),
  );
  const {moving, modified, totalDistance} = drawing;

  useEffect(() => {
    if (from === 'LOAD_GPX') void DeleteAllGPX();
  }, []);

  // In move mode `setCenter` also takes the current point along, so going to a search result or to
  // the own position moves that point there.
  const visit = (place: Place) => change(now => board.setCenter(now, place));

  // A lone first point has no length: with 0 metres before and 0 now, leaving needs no question. A
  // route that came with 5000 metres still counts after every point is undone, because
  // `params.totalDistance` stays as it was.
  const hasLength = params.totalDistance !== 0 || totalDistance !== 0;
  const leave = useCarefulLeave(modified && hasLength, {
    question: '\r\n路线还没保存，真的要放弃么？\r\n',
    yes: 'Yes，放弃',
  });

  async function saveTrack() {
    // Checked before the lock is taken, so a missing title does not block the next attempt.
    if (!name) return showMessage('\r\n请输入标题');
    if (isSaving.current) return;
    isSaving.current = true;
    // An open segment of two or more points is included here, so the user need not end it first; a
    // single open point is dropped.
    const route = {name, ...board.finishDrawing(drawing)};
    // The two ways of storing report success differently: the callback with a truthy result,
    // `AddNewTrack` with 0.
    const isStored = params.callbackRefresh
      ? await params.callbackRefresh(route)
      : (await AddNewTrack({key: String(Date.now()), shareStr: '', trackId: '', ...route})) === 0;
    // Released before the result is looked at, so that the user can try again when the route was
    // not stored.
    isSaving.current = false;
    if (!isStored) return;
    if (mode === 'UPDATE') {
      // Storing takes time, and the user may have gone to another screen meanwhile; the focus
      // check keeps this from pulling them away from it.
      if (navigation.isFocused()) navigation.popTo('TrackList', {});
      return;
    }
    if (from !== 'LOAD_GPX') return goBack();
    // `kbn` is compared with the text 'null', not with the value null. Any other content counts as
    // running, and so does a failed read, which then leads to the plain way back instead of
    // clearing the stack.
    const isRunning = await GetProcessJson().then(
      ({kbn}) => kbn !== 'null',
      () => true,
    );
    showMessage('\r\n路线已保存，可在[跑步tab] - [跑步 - 路线] - [路线一览]选择并查看');
    if (isRunning) return goBack();
    if (!navigation.isFocused()) return;
    // The stack is emptied down to its first screen before the list is opened, so this editor does
    // not remain underneath it.
    navigation.popToTop();
    navigation.navigate('TrackList', {});
  }

  async function search(keyword: string) {
    if (!keyword) return;
    const result = await SearchMap(keyword);
    await inFront();
    // A string instead of a place means that nothing was found; it is the message itself, with a
    // general text in case it is empty.
    if (typeof result === 'string') return showMessage(result || '\n没找到，请修改关键词，重新检索');
    // `name` becomes `place` here because `name` is already the title of the route.
    const {position, name: place, address, type} = result;
    // Built on the latest list, since `found` in this closure may be outdated after the waiting.
    setFound(before => [...before, position]);
    await visit(position);
    showMessage(`\r\n名称：${place}\n\n地址：${address}\n\n类型：${type}\n\n`);
  }

  const remove = () =>
    change(now => {
      // `deletePoint` gives null when the only segment left has two points. The drawing then stays
      // as it is, and the user is told why.
      const left = board.deletePoint(now);
      if (!left) showMessage('\r\n再删就没有了');
      return left ?? now;
    });

  async function copy() {
    // The copy takes the index of the current point and the original moves one further, so it is
    // the copy that follows the map: of 0 3 with the second point current, the line becomes 0 3 3,
    // and moving to 2 gives 0 2 3.
    await change(board.copyPoint);
    showMessage('\r\n当前路点已复制，可直接移动');
  }

  const count = board.pointCount(drawing);
  const step = board.currentStep(drawing);
  // A single open point is no route yet. This also protects `movePoint`, which goes to the first
  // point of the first segment and needs one to exist.
  const isEmpty = !board.hasRoute(drawing);
  const buttons: EditorButton[] = moving
    ? [
        {
          label: '前一个',
          icon: 'MaterialCommunityIcons/chevron-left',
          disabled: step === 1,
          onPress: () => change(now => board.handleStepChange(now, step - 1)),
        },
        {label: '删除', icon: 'MaterialCommunityIcons/trash-can-outline', onPress: remove},
        {label: '复制', icon: 'MaterialCommunityIcons/content-copy', onPress: copy},
        {
          label: '确定',
          icon: 'MaterialCommunityIcons/check',
          isMain: true,
          // The cross-hair stays on the point last moved, which can still be named.
          onPress: () => change(board.stopMoving),
        },
        {
          label: '后一个',
          icon: 'MaterialCommunityIcons/chevron-right',
          disabled: step === count,
          onPress: () => change(now => board.handleStepChange(now, step + 1)),
        },
      ]
    : [
        {
          label: '移动路点',
          icon: 'MaterialCommunityIcons/cursor-move',
          disabled: isEmpty,
          // Closes the open segment first, because only points in `polylines` can be stepped
          // through. After returning, an added point therefore starts a new segment, unless undo
          // reopens the last one.
          onPress: () => change(board.movePoint),
        },
        {
          label: '撤消',
          icon: 'MaterialCommunityIcons/undo',
          disabled: !board.canUndo(drawing),
          onPress: () => change(board.rollback),
        },
        {
          label: '添加',
          icon: 'MaterialCommunityIcons/map-marker-plus-outline',
          // Needs no `disabled`: without a centre, or with the centre still on the last point,
          // `addPoint` returns the drawing unchanged.
          onPress: () => change(board.addPoint),
        },
        {
          label: '分段',
          icon: 'MaterialCommunityIcons/content-cut',
          disabled: drawing.curLine.length < 2,
          // Two points are the least a segment can have; `confirmLap` would throw away a single
          // one.
          onPress: () => change(board.confirmLap),
        },
        {
          label: '保存',
          icon: 'MaterialCommunityIcons/content-save-outline',
          isMain: true,
          disabled: isEmpty,
          onPress: saveTrack,
        },
      ];

  const title = mode === 'UPDATE' ? '编辑路线' : shareName ? `${shareName}的分享路线` : '添加路线';
  return (
    <View style={styles.screen}>
      <AppTitle title={title} back={{onPress: leave}} />
      <EditPageTitleGradient
        color1={palette.accent}
        color2="white"
        fontColor={palette.heading}
        name={name}
        canRename
        modifyTitleName={setName}
      />
      {AMAP_WEB_KEY !== '' && <PlaceSearch onSearch={search} onClear={() => setFound([])} />}
      <View style={styles.map}>
        <DrawingMap
          ref={map}
          provider={provider}
          drawing={drawing}
          start={start}
          ownPlace={ownPlace}
          found={found}
          showWayPoint={showWayPoint}
          bottom={STRIP}
          onBegin={onBegin}
          onRest={onRest}
          onPress={Keyboard.dismiss}
        />
        <CrossHair />
        <View style={styles.column}>
          <MapButton
            label="当前位置"
            icon="MaterialCommunityIcons/crosshairs-gps"
            hasCaption
            onPress={() => {
              Keyboard.dismiss();
              ownPlace ? visit(ownPlace) : showMessage('\r\n还不知道您的位置，请稍后再试');
            }}
          />
          <MapButton
            label="help"
            icon="MaterialCommunityIcons/help"
            hasCaption
            onPress={() => {
              Keyboard.dismiss();
              showMessage(moving ? HELP.moving : HELP.drawing);
            }}
          />
          {showWayPoint && (
            <MapButton
              label="编辑路点"
              icon="MaterialCommunityIcons/square-edit-outline"
              hasCaption
              disabled={!drawing.canEditName}
              onPress={() => setShowEditName(true)}
            />
          )}
        </View>
        <View style={styles.toggle}>
          <MapButton
            label="路点信息"
            icon="MaterialCommunityIcons/sign-direction"
            hasCaption
            isOn={showWayPoint}
            onPress={() => setShowWayPoint(!showWayPoint)}
          />
        </View>
        <View style={styles.strip}>
          <Text title style={styles.distance}>
            {toKM(totalDistance + board.pendingLeg(drawing))}
            <Text style={styles.unit}>{'  km'}</Text>
          </Text>
        </View>
      </View>
      {moving && (
        <View style={styles.slider}>
          <Slider
            label="路点"
            width="100%"
            from={1}
            to={count}
            step={1}
            value={step}
            onChange={value => change(now => board.handleStepChange(now, value))}
          />
        </View>
      )}
      <EditorButtons buttons={buttons} />
      {showEditName && (
        <NamePopup
          name={board.nameAtCenter(drawing)}
          example="顺义路"
          onClose={() => setShowEditName(false)}
          onName={typed => {
            // The name goes to the way point under the cross-hair, or to a new one if there is
            // none yet.
            void change(now => board.editWayPointName(now, typed));
            setShowEditName(false);
            Keyboard.dismiss();
          }}
        />
      )}
    </View>
  );
}

/**
 * The strip lets touches through with `pointerEvents: 'none'`, so the map can be dragged from
 * there too.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  map: {flex: 1},
  column: {position: 'absolute', top: space.s, right: space.xs, gap: space.xs},
  toggle: {position: 'absolute', right: space.xs, bottom: STRIP + space.s},
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: STRIP,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(248, 248, 255, 0.85)',
    pointerEvents: 'none',
  },
  distance: {fontSize: 24, color: color.zizDetail.font},
  unit: {fontSize: 13},
  slider: {paddingHorizontal: space.l},
});
