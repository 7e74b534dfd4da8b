/*
 * Steps through the points of a finished route, either to name them or to choose a new starting
 * point. A single number, `step`, counted from 1 over all segments, is the position that slider
 * and buttons share; segment, index and coordinates are derived from it on each render. The line
 * itself does not change here: names collect in `wayPoints`, and a new start is computed only when
 * it is stored. Both results go out through callbacks in the params, and `finish` then leaves the
 * screen.
 */
import {useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {isAt} from '@/records/track/wayPoints';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {Slider} from '@/ui/Slider';
import {palette, space} from '@/ui/theme';
import {fitCamera} from '../camera';
import {MapCanvas} from '../canvas';
import {MapButton} from '../marks/MapButton';
import {nameMarker, Pin} from '../marks/Pins';
import {providerOfScreen} from '../provider';
import {type EditorButton, EditorButtons} from './EditorButtons';
import {NamePopup} from './NamePopup';
import {findWayPoints, pointAt, startAt, withName} from './points';
import {useCarefulLeave} from './useCarefulLeave';

/** Leads through the points of a route: to name them, or to let the route begin at one of them. */
export function TrackWayPoint({
  route: {name: screen, params},
}: ScreenProps<'Track_WayPoint' | 'MapBox_Track_WayPoint'>) {
  const {mode, callbackSaveWayPoints, callbackSaveStartPoints} = params;
  // Any other mode means choosing the start.
  const isNaming = mode === 'MODIFY_WAY_POINT';
  // Empty segments are dropped once, at the beginning, so that `step`, `at` and the indices in
  // `wayPoints` refer to the same numbering.
  const [line] = useState(() => params.polylines.filter(({length}) => length > 0));
  // Fits the stored indices to the filtered line, since `withName` looks up an entry by its `i`
  // and `j`.
  const [wayPoints, setWayPoints] = useState(() => findWayPoints(line, params.wayPoints ?? []));
  const [step, setStep] = useState(1);
  const [modified, setModified] = useState(false);
  const [showEditName, setShowEditName] = useState(false);
  const isSaving = useRef(false);
  const goBack = useLeave();
  const provider = providerOfScreen(screen);

  const maxStep = line.reduce((sum, {length}) => sum + length, 0);
  // With segments of 3 and 2 points, step 4 passes the first three and gives {i: 1, j: 0}.
  const at = pointAt(line, step);
  // Relies on the route having at least one point.
  const current = line[at.i][at.j];

  function rename(name: string) {
    const {latitude, longitude} = current;
    // An empty name clears the entry but leaves it in the list, which is why labels and saving
    // filter by name. At a joint, where one segment ends and the next begins in the same place,
    // the other end follows if it had the same name.
    setWayPoints(withName(wayPoints, {...at, name, latitude, longitude}));
    setModified(true);
    setShowEditName(false);
    Keyboard.dismiss();
  }

  /** Goes back once the result is stored. */
  async function finish(store: () => Promise<boolean> | undefined) {
    if (isSaving.current) return;
    isSaving.current = true;
    const isStored = await store();
    isSaving.current = false;
    // Only an explicit false keeps the screen open. A callback that was not passed gives
    // undefined, and the screen closes as after a success.
    if (isStored !== false) goBack();
  }
  const saveName = () => finish(() => callbackSaveWayPoints?.(wayPoints.filter(({name}) => name)));
  const resetStartPoint = () =>
    finish(() => {
      // The chosen segment is cut at the point, which then stands at both ends: 0 1 2 / 5 6
      // started at 1 becomes 1 2 / 5 6 / 0 1. The old indices no longer fit this order, so the way
      // points are looked up again by their coordinates.
      const moved = startAt(line, at);
      return callbackSaveStartPoints?.(moved, findWayPoints(moved, wayPoints));
    });

  // Cleared entries still count in `wayPoints`, so the question also comes after the only name was
  // deleted.
  const leave = useCarefulLeave(modified && wayPoints.length > 0, {
    question: '\r\n正在编辑，真的要放弃么？\r\n',
    yes: 'Yes，放弃编辑，返回前画面',
  });

  // The middle entry is false while naming and at the first point, which is the start already;
  // such gaps are filtered out before rendering.
  const buttons: (EditorButton | false)[] = [
    {
      label: '前一个',
      icon: 'MaterialCommunityIcons/chevron-left',
      disabled: step === 1,
      onPress: () => setStep(step - 1),
    },
    !isNaming &&
      step > 1 && {
        label: '重置起点',
        icon: 'MaterialCommunityIcons/play-circle-outline',
        isMain: true,
        onPress: resetStartPoint,
      },
    {
      label: '后一个',
      icon: 'MaterialCommunityIcons/chevron-right',
      disabled: step === maxStep,
      onPress: () => setStep(step + 1),
    },
  ];
  // Filtering comes first, so the index counts named points only. The comparison goes by
  // coordinates and thus holds for both ends of a joint.
  const labels = wayPoints
    .filter(({name}) => name)
    .map((point, index) => nameMarker(index, point, isAt(point, current)));

  return (
    <View style={styles.screen}>
      <AppTitle title={isNaming ? '路点信息' : '重置起点'} back={{onPress: leave}} />
      <View style={styles.map}>
        <MapCanvas
          provider={provider}
          initial={size =>
            fitCamera(line, {provider, size, insets: {top: 48, right: 64, bottom: 24, left: 64}})
          }
          lines={[{id: 'key1_fix', segments: line, color: 'red', width: 4}]}
          markers={[
            ...labels,
            {
              id: 'current',
              at: current,
              anchor: 'bottom',
              view: <Pin glyph="dot" color={palette.accent} />,
            },
          ]}
        />
        {isNaming && (
          <View style={styles.column}>
            <MapButton
              label="编辑"
              icon="MaterialCommunityIcons/square-edit-outline"
              hasCaption
              onPress={() => setShowEditName(true)}
            />
            <MapButton
              label="删除"
              icon="MaterialCommunityIcons/trash-can-outline"
              hasCaption
              onPress={() => rename('')}
            />
            <MapButton
              label="保存"
              icon="MaterialCommunityIcons/content-save-outline"
              hasCaption
              onPress={saveName}
            />
          </View>
        )}
      </View>
      <View style={styles.slider}>
        <Slider label="路点" width="100%" from={1} to={maxStep} step={1} value={step} onSlide={setStep} />
      </View>
      <EditorButtons buttons={buttons.filter(button => !!button)} />
      {showEditName && (
        <NamePopup
          name={wayPoints.find(point => isAt(point, current))?.name ?? ''}
          example="隆德路"
          onClose={() => setShowEditName(false)}
          onName={rename}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  map: {flex: 1},
  column: {position: 'absolute', top: space.s, right: space.xs, gap: space.xs},
  slider: {paddingHorizontal: space.l},
});
