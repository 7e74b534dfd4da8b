/*
 * Works out which buttons a result screen offers for a run, and what a press on each one does. The
 * run, its key and `busyWith` come from the detail; the screen adds the buttons of its own kind.
 * The candidates stand in one list in the order of display, each behind its condition, and those
 * whose condition fails are filtered out at the end. Work on the stored run goes through
 * `busyWith`, directly or inside `detail.save` and `detail.remove`, so a second job isn't begun
 * while one is going on.
 */
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useState} from 'react';
import {hasCloud} from '@/cloud/addresses';
import {showMessage} from '@/platform/message';
import {canParseGpxByDetail, shareGPX_Run} from '@/records/RunDataUtil';
import {uploadRun} from '@/results/cloudCopies';
import {GetGpxFileName} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenParams} from '@/types/routes';
import {useLeave} from '@/ui/AppTitle';
import type {DetailAction} from './ActionBar';
import {replaceHeartRate, secondsOf} from './heartRateActions';
import {type RunTotals, toRunOnPicture} from './runOnPicture';
import {askToCompress, compressHeartRate, compressPolines, saveTrack} from './trackActions';
import type {Detail} from './useDetail';

/** Packing a series that is hardly longer than a packed one isn't worth it. */
const WORTH_PACKING = 1.4;

/**
 * Without `totals` there is no picture to share, and `isCompact` takes away the rereading of heart
 * rates. `actions` open the list, while `corrections` come just before upload and delete.
 */
type KindOfRun = {
  totals?: RunTotals;
  actions?: DetailAction[];
  corrections?: DetailAction[];
  isCompact?: boolean;
};

/** What can be done with every result, around the buttons of its own kind. */
export function useActions(
  detail: Detail,
  {totals, actions = [], corrections = [], isCompact}: KindOfRun,
): DetailAction[] {
  const {run, runKey, canChange, busyWith} = detail;
  const navigation = useNavigation<NativeStackNavigationProp<ScreenParams>>();
  const leave = useLeave();
  // The shared file has every point, also when the track has been compressed meanwhile.
  const [fullTrack] = useState(run.polylines);
  // React needs the same hooks in each drawing, so this return has to stay below the last of them.
  if (!canChange) return [];

  // The defaults also settle the neighbours: without keys, `keyIdx` 0 is neither above 0 nor below
  // -1, so neither arrow is offered.
  const {gpsMode, ver, startTimeMilliSecond, polylines = [], heartRateData = [], keys = [], keyIdx = 0} = run;
  const isFromList = run.from === 'RESULT_LIST';
  const canDownload = !!run.yjxId;
  const hasTrack = !!polylines[0]?.length;
  // If the maximum were 1000, a series of 1400 values would be offered for packing and one of 1399
  // wouldn't.
  const isLong = heartRateData.length >= WORTH_PACKING * GlobalState.MAX_HEART_RATE_DATA_COUNT;

  // Makes the handler for a neighbour in `keys`. It replaces the screen instead of pushing one, so
  // going through many runs doesn't pile them up behind the back button.
  const toLoadDetail = (index: number) => () =>
    navigation.replace('LoadDetail', {
      from: run.isFromShoe ? 'SHOE' : run.from,
      key: keys[index],
      keys,
      keyIdx: index,
      rowId: index,
    });

  /** Laps that are being edited have their old heart rates, and would bring them back when they are saved later. */
  async function toReloadHeartRate() {
    // When a field can't be finished or storing fails, `save` answers false and the laps stay in
    // edit mode.
    if (detail.isEditing && !(await detail.save())) return;
    // Races and the older typed runs have no laps.
    const totalSecond = secondsOf(detail.edited.laps) || (run.totalSecond ?? 0) + (run.restSecond ?? 0);
    // Exactly 60 seconds is still too short here; 61 goes on.
    if (totalSecond <= 60) {
      showMessage('\r\n跑步时间太短了，下次多跑一会儿吧');
      return;
    }
    const {date, heartRateGroup, heartRateLength, zone, delaySecond} = run;
    // The series of a race begins at the gun.
    const delay = run.kbn === 'race' ? Math.round(Number(delaySecond ?? 0) * 1000) : 0;
    // With a `delaySecond` of 2.5, the start handed over for a race is 2500 ms earlier than the
    // stored one. The `&&` passes on a missing start as it is, where the subtraction would make
    // NaN of it.
    navigation.navigate('ConfirmHeartRate', {
      date,
      startTimeMilliSecond: startTimeMilliSecond && startTimeMilliSecond - delay,
      totalSecond,
      heartRateData,
      heartRateGroup,
      heartRateLength,
      zone,
      // The new series comes back through this callback. It is dropped if other work is still
      // going on at that moment.
      callbackSetHeartRate: (_, series) => busyWith(() => replaceHeartRate(runKey, series)),
    });
  }
  const askToDelete = () =>
    showMessage('\r\n确定要删除吗?\n\n', [
      {text: '取消', style: 'cancel'},
      {
        text: '确定',
        style: 'destructive',
        // `remove` ends the edit mode before it deletes, so leaving doesn't ask about unsaved
        // corrections. When it answers false the screen stays.
        onPress: async () => (await detail.remove()) && leave(),
      },
    ]);

  const offered: (DetailAction | false | undefined)[] = [
    ...actions,
    {label: '生成长图', icon: 'MaterialCommunityIcons/image-outline', onPress: detail.takeScreenShot},
    totals && {
      label: '分享图片',
      icon: 'MaterialCommunityIcons/image-multiple-outline',
      // Takes the name as it is typed now, which may not be stored yet; the rest is the run
      // itself.
      onPress: () =>
        navigation.navigate(
          'ShareRunImage',
          toRunOnPicture({...run, name: detail.name}, totals, GlobalState.config),
        ),
    },
    gpsMode && {
      label: '保存路线',
      icon: 'MaterialCommunityIcons/map-marker-path',
      onPress: () => busyWith(() => saveTrack(detail.name, polylines)),
    },
    gpsMode &&
      canParseGpxByDetail(ver) && {
        label: 'GPX文件',
        icon: 'MaterialCommunityIcons/share-variant',
        // Unlike the saved route above, this takes the track from the first drawing.
        onPress: () =>
          shareGPX_Run(GetGpxFileName(startTimeMilliSecond), {
            ver,
            name: run.name,
            startTimeMilliSecond,
            polylines: fullTrack,
          }),
      },
    gpsMode &&
      hasTrack &&
      !run.gpsCompressed && {
        label: '压缩路线',
        icon: 'MaterialCommunityIcons/arrow-collapse-horizontal',
        onPress: () => askToCompress('路线', canDownload, () => busyWith(() => compressPolines(runKey))),
      },
    !isCompact &&
      (run.totalSecond ?? 0) >= 60 && {
        label: '重读心率',
        icon: 'MaterialCommunityIcons/heart-cog-outline',
        iconColor: '#ff9a9a',
        onPress: toReloadHeartRate,
      },
    isLong && {
      label: '压缩心率',
      icon: 'MaterialCommunityIcons/heart-minus',
      // A red that can be told from the blue around it.
      iconColor: '#ff9a9a',
      onPress: () => askToCompress('心率', canDownload, () => busyWith(() => compressHeartRate(runKey))),
    },
    ...corrections,
    isFromList &&
      hasCloud &&
      !run.objectId && {
        label: 'upload',
        icon: 'MaterialCommunityIcons/cloud-upload-outline',
        isRemoving: true,
        onPress: () => busyWith(() => uploadRun(runKey)),
      },
    // The history of a shoe deletes nothing.
    isFromList &&
      !run.isFromShoe && {
        label: 'delete',
        icon: 'MaterialCommunityIcons/delete-outline',
        isRemoving: true,
        onPress: askToDelete,
      },
    keyIdx > 0 && {
      label: '前一个',
      icon: 'MaterialCommunityIcons/chevron-left',
      onPress: toLoadDetail(keyIdx - 1),
    },
    keyIdx < keys.length - 1 && {
      label: '后一个',
      icon: 'MaterialCommunityIcons/chevron-right',
      onPress: toLoadDetail(keyIdx + 1),
    },
    isFromList &&
      GlobalState.config.isAdmin && {
        label: 'Storage',
        icon: 'MaterialIcons/sd-storage',
        onPress: () =>
          navigation.navigate('TestStorage', {description: '测试：Storage', key: String(runKey)}),
      },
  ];
  return offered.filter(action => !!action);
}
