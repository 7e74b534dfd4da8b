/*
 * Shows a track on a map that fills the screen, with its figures below. The name of the route
 * tells the provider, and its params carry the track on to `ResultData`. On AMap the user can also
 * choose the kind of map, which sets the colour of the line and whether the page behind the
 * figures is dark.
 */
import {useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {SelectValue} from '@/ui/SelectValue';
import {color, space} from '@/ui/theme';
import type {MapKind} from '../canvas/types';
import {providerOfScreen} from '../provider';
import {isDarkMap, ResultData, type ResultDataProps} from './ResultData';

/** What the full-screen map shows; `canExpand` offers the button that closes it. */
export type BigMapParams = Pick<
  ResultDataProps,
  | 'polylines'
  | 'kmMarkers'
  | 'hasKmMarker'
  | 'totalDistance'
  | 'averagePace'
  | 'totalRunSecond'
  | 'heartRate'
  | 'canExpand'
> & {title?: string};

/**
 * The keys are also the captions of the choice. Each entry is spread into `ResultData`, so its
 * fields must be named like the props there.
 */
const KINDS = {
  标准: {mapType: 'standard', lineColor: 'red'},
  卫星: {mapType: 'satellite', lineColor: 'yellow'},
  夜间: {mapType: 'night', lineColor: 'yellow'},
  公交: {mapType: 'bus', lineColor: 'red'},
} satisfies Record<string, {mapType: MapKind; lineColor: string}>;
type Kind = keyof typeof KINDS;
const NAMES: Kind[] = ['标准', '卫星', '夜间', '公交'];

/** A track with all the room that there is. */
export function BigMapPage({
  navigation,
  route: {name, params},
}: ScreenProps<'MapBox_BigMapPage' | 'MapGaode_BigMapPage'>) {
  // `ResultData` opens this page without `title` and `canExpand`, so these defaults apply, and the
  // second brings the button that closes the page.
  const {title = '地图', canExpand = true, ...track} = params;
  const provider = providerOfScreen(name);
  const [kind, setKind] = useState<Kind>('标准');
  const isDark = isDarkMap(KINDS[kind].mapType);
  // The figures go on under the system's bar.
  useLayoutEffect(
    () => navigation.setOptions({contentStyle: isDark && {backgroundColor: color.zizRun.bg}}),
    [isDark],
  );
  return (
    <View style={styles.page}>
      <AppTitle title={title} />
      <View style={styles.page}>
        <ResultData {...track} {...KINDS[kind]} provider={provider} canExpand={canExpand} isExpand />
        {provider === 'amap' && (
          <View style={styles.kinds}>
            <SelectValue buttons={NAMES} value={kind} callbackSetValue={setKind} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  // Beside the button that closes the page.
  kinds: {position: 'absolute', top: 27, left: space.m, right: 64},
});
