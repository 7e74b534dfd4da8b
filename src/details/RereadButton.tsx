/*
 * Puts a floating button over the details of an imported run, which opens a popup to read the
 * source again. What the popup reads comes back through store, which hands it to modifyRun under
 * the run's key. Runs with no source to read from get no button.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hasWatchPlatform} from '@/cloud/addresses';
import {RereadPopup} from '@/cloud/watch/RereadPopup';
import {watchLook} from '@/cloud/watch/WatchButton';
import type {ActivityRun} from '@/records/activity/feed';
import {DecompressGPSLine_Array2Json} from '@/records/RunDataUtil';
import {dropFilePath, modifyRun} from '@/results/runChanges';
import {CircularButton} from '@/ui/CircularButton';
import {color} from '@/ui/theme';
import type {Detail} from './useDetail';

const fileLook = {
  ...watchLook,
  icon: 'MaterialCommunityIcons/file-restore-outline',
  bgColorArray: [color.zizDetail.btn1],
} as const;

/** Reads an imported run from its watch or its file again, to see it in other laps. */
export function RereadButton({detail, movingTime}: {detail: Detail; movingTime: number}) {
  const {run, runKey} = detail;
  const [isOpen, setIsOpen] = useState(false);
  // Either id makes it a watch run, even if there is a file path too.
  const isWatch = !!(run.yjxId || run.yjxIds);
  // Only an explicit false forbids reading from the watch again; undefined permits it. A file
  // needs nothing but its path.
  const canRead = isWatch ? hasWatchPlatform && run.canReloadYJX !== false : !!run.filePath;
  if (!canRead) return null;

  async function store({polylines, ...read}: ActivityRun): Promise<boolean> {
    // The track arrives packed and is unpacked before it is stored. If there is none, polylines
    // stays empty, and missing laps become an empty list.
    const answer = await modifyRun(runKey, {
      laps: read.resultList ?? [],
      totals: {...read, polylines: polylines && DecompressGPSLine_Array2Json(polylines)},
    });
    // The popup learns of success by true, which stands for code 0 alone.
    return answer.code === 0;
  }

  return (
    <>
      <View style={styles.place}>
        <CircularButton
          {...(isWatch ? watchLook : fileLook)}
          name={isWatch ? '重读郁金香数据' : '重读文件数据'}
          onPress={() => setIsOpen(true)}
        />
      </View>
      {isOpen && (
        <RereadPopup
          source={run}
          movingTime={movingTime}
          onClose={() => setIsOpen(false)}
          onRun={store}
          onFileGone={() => dropFilePath(runKey)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({place: {position: 'absolute', right: 14, bottom: 85}});
