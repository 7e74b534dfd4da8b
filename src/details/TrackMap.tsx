/*
 * Hands a run's track, markers and main figures to the map at a fixed height. The figures come
 * from the caller's lap table, the track from the run itself.
 */
import {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {firstPoint, providerFor} from '@/maps/provider';
import {ResultData} from '@/maps/result/ResultData';
import {useSettings} from '@/shell/settings';
import {Text} from '@/ui/Text';
import {space} from '@/ui/theme';
import type {TableTotals} from './lapTable';
import type {Detail} from './useDetail';

const HEIGHT = 300;

/** Where the run went, with its main figures; without a track a picture. */
export function TrackMap({detail, totals}: {detail: Detail; totals: TableTotals}) {
  const {run, isPhotoing, pictureParts} = detail;
  const {heartRate_result} = useSettings();
  // A run with neither track gets an empty list instead of undefined.
  const polylines = run.shownTrack ?? run.polylines ?? [];
  // Chosen from the first point on mounting and then kept, so the provider does not change under a
  // map on screen when the track does.
  const provider = useMemo(() => providerFor(firstPoint(polylines)), []);
  return (
    <View style={styles.map}>
      <ResultData
        provider={provider}
        polylines={polylines}
        kmMarkers={run.kmMarkers}
        hasKmMarker
        isTreadmill={run.isTreadmill}
        totalDistance={totals.distance}
        averagePace={totals.distance > 0 ? totals.averagePace : ''}
        totalRunSecond={totals.runSecond}
        heartRate={heartRate_result ? totals.heartRate_run?.average : ''}
        canExpand={run.from === 'RESULT_LIST' && !!firstPoint(polylines)}
        isPhotoing={isPhotoing}
        pictureParts={pictureParts}
      />
      {run.yjxDesc && (
        <Text size={9} style={styles.source}>
          {run.yjxDesc}
        </Text>
      )}
    </View>
  );
}

/**
 * Without pointer events the text lets touches through to the map beneath it.
 */
const styles = StyleSheet.create({
  map: {height: HEIGHT, overflow: 'hidden'},
  source: {position: 'absolute', top: space.xs, left: space.s, pointerEvents: 'none'},
});
