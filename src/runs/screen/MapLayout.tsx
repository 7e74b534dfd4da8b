/*
 * Lays out a run as rows of figures, the map below them, and the buttons of the run floating over
 * the map. It keeps no state of the run: figures and map are drawn from what it gets, and a touch
 * goes back through setView as the fields to change. The heart rate joins the first row when its
 * setting is on. With isOnlyMap the rows go, and the heart rate with them.
 */
import type {ReactNode} from 'react';
import {Pressable, StatusBar, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {Provider} from '@/maps/canvas/types';
import {RunMap} from '@/maps/live/RunMap';
import {useSettings} from '@/shell/settings';
import type {TrackLine, TrackPoint} from '@/types/track';
import {useLeave} from '@/ui/AppTitle';
import {color, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import type {MapFigure} from '../cells/mapRows';
import {RuningData, useLabelHeight} from '../cells/RuningData';
import type {RunView} from '../engine';
import type {LiveState} from '../liveState';
import {RunHeartRate} from './RunHeartRate';
import {type SettingsInRun, useSettingsInRun} from './useSettingsInRun';

type MapLayoutProps = {
  run: LiveState;
  settings: SettingsInRun;
  /**
   * Also the key of the map, so another provider mounts a new one instead of changing the old.
   */
  provider: Provider;
  /**
   * This and the next one aren't picked out by name below: they reach the map in the rest of the
   * props, as would any prop added here and not named there.
   */
  naviPolylines: TrackLine;
  nextWayPoint?: TrackPoint | null;
  /**
   * No row may be empty, and the first figures must differ in their turns, which is the key of the
   * row.
   */
  rows: MapFigure[][];
  /** The buttons of the run, which lie over the map. */
  buttons: ReactNode;
  onLock: () => void;
  onDetails: () => void;
  /**
   * Takes only the fields that change, such as isOnlyMap alone.
   */
  setView: (view: Partial<RunView>) => void;
};

/** Kept free under the buttons of the run. */
const FOOT = 60;

/** The run with its map, and the most important figures above it. */
export function MapLayout({
  run,
  settings,
  provider,
  rows,
  buttons,
  onLock,
  onDetails,
  setView,
  ...route
}: MapLayoutProps) {
  const {started, stoped, locked, isOnlyMap} = run;
  const {top} = useSafeAreaInsets();
  const leave = useLeave();
  const labelHeight = useLabelHeight();
  const {heartRate_running} = useSettings();
  // The map gets the button, while the dialog has to be rendered here, after all else.
  const {button, dialog} = useSettingsInRun(run, settings);
  const isUnderWay = started && !stoped;
  // One place on the map serves both: during a run it locks the screen, and before or after it
  // leads back. While the screen is locked the map gets neither.
  const lock = isUnderWay
    ? ({icon: 'MaterialCommunityIcons/lock', label: '锁屏', onPress: onLock} as const)
    : ({icon: 'MaterialCommunityIcons/chevron-left', label: '返回', onPress: leave} as const);
  // Counts as one more cell: two figures and the heart rate on a window 360 wide get 120 each.
  const hasHeartRate = (row: number) => row === 0 && heartRate_running;
  return (
    <View style={[styles.screen, {paddingTop: Math.max(top, space.s)}]}>
      <StatusBar barStyle="light-content" />
      {!isOnlyMap &&
        rows.map((figures, row) => (
          <View key={figures[0].turns} style={styles.row}>
            {figures.map(figure => (
              <Figure
                key={figure.turns ?? figure.label}
                figure={figure}
                count={figures.length + Number(hasHeartRate(row))}
                onTurn={turns => setView({[turns]: !run[turns]})}
              />
            ))}
            {hasHeartRate(row) && (
              <View style={styles.cell}>
                <RunHeartRate run={run} labelHeight={labelHeight} />
              </View>
            )}
          </View>
        ))}
      <RunMap
        key={provider}
        {...route}
        provider={provider}
        polylines={run.newPolylines}
        buffer={run.smoother.newPolyline}
        position={run.curPosition}
        isLocationRefused={run.isLocationRefused}
        started={started}
        isOnlyMap={isOnlyMap}
        lock={locked ? undefined : lock}
        onClose={() => setView({showMap: false})}
        onExpand={() => setView({isOnlyMap: !isOnlyMap})}
        onDetails={onDetails}
        onSettings={button.onPress}
      />
      <View style={styles.buttons}>{buttons}</View>
      {dialog}
    </View>
  );
}

const REST = '#FFEC8B';

/**
 * The name in turns is the field of the view that a tap flips.
 */
type FigureProps = {figure: MapFigure; count: number; onTurn: (turns: 'showKm1' | 'showKm2') => void};

function Figure({figure: {label, value, turns, isRest}, count, onTurn}: FigureProps) {
  const {width} = useWindow();
  // When it isn't a rest, this is no object, and spreading it adds nothing, so the cell keeps its
  // own colors.
  const look = isRest && {color: REST, labelColor: REST};
  const cell = (
    <RuningData inputData={value} textLabel={label} fontSize={30} width={width / count} {...look} />
  );
  // Without a field to flip, the figure is a plain cell and doesn't pose as a button.
  if (!turns) return <View style={styles.cell}>{cell}</View>;
  return (
    <Pressable role="button" onPress={() => onTurn(turns)} style={styles.cell}>
      {cell}
    </Pressable>
  );
}

/**
 * The strip of buttons spans the whole width of the map. With box-none it takes no touches itself,
 * so the map can still be moved between the buttons.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.zizRun.bg},
  row: {flexDirection: 'row', minHeight: TOUCH + space.l, borderBottomWidth: 1, borderColor: '#fff3'},
  cell: {flex: 1, justifyContent: 'center'},
  buttons: {position: 'absolute', left: 0, right: 0, bottom: FOOT, pointerEvents: 'box-none'},
});
