/*
 * Shows one route on the map and offers whatever suits where the screen was opened from and
 * whether the route is shared. The navigation params fill the state on the first render; after
 * that the screen lives on its own state. Changes to the order of the line or to its points are
 * stored first and shown only when the store answers 0, while a name is shown at once and stored
 * after a pause. Sharing has to succeed in the cloud as well as in the store. The list of actions
 * is built anew on each render from all of this.
 */
import {useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hasCloud} from '@/cloud';
import {PlanDayDialog} from '@/plans/PlanDayDialog';
import {PLAN_KINDS, type PlanDayDraft} from '@/plans/PlanDayForm';
import {isKeyWorkout} from '@/plans/planDays';
import {showMessage} from '@/platform/message';
import {lineLength} from '@/records/GeoUtil';
import {routeList} from '@/records/lists';
import {
  markShared,
  nameWayPoints,
  redrawRoute,
  renameRoute,
  reorderRoute,
  shareGPX_Route,
} from '@/records/RunDataUtil';
import {parseInt as toWholeNumber} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {LoadingDialog} from '@/shell/LoadingDialog';
import type {PlanDay} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import type {TrackLine, WayPoint} from '@/types/track';
import {AppTitle} from '@/ui/AppTitle';
import {EditPageTitleGradient} from '@/ui/EditPageTitleGradient';
import {palette} from '@/ui/theme';
import {firstPoint, providerFor, screenOf} from '../provider';
import {ResultData} from '../result/ResultData';
import {gpxName} from './gpxName';
import {type RouteAction, RouteActions} from './RouteActions';
import {reverseRoute} from './reverse';
import {copyCode, deleteShareTrack, mayShare, shareTrack} from './sharing';

const HELP =
  '\r\n路线导航跟起点无关，\r\n[重置起点]和[逆转方向]，\r\n是为了便于查看km数\r\n\r\n[路点信息]用于语音提示\r\n';
const KINDS = [PLAN_KINDS.relaxed, PLAN_KINDS.aerobic, PLAN_KINDS.endurance];
/** Milliseconds of quiet after which a typed name is stored. */
const TYPING = 500;

/** One route: on the map, and all that can be done with it. */
export function TrackDetail({navigation, route: {params}}: ScreenProps<'Track_Detail'>) {
  const {from, key, isSample = false, planDay = '', planKind = '放松跑'} = params;
  const [name, setName] = useState(params.name ?? '');
  // Line and way points are kept in one state because a way point refers to its place in the line
  // by i and j. Changing one without the other would move the names to wrong places.
  const [drawn, setDrawn] = useState({
    polylines: params.polylines ?? [],
    wayPoints: params.wayPoints,
  });
  // An empty shareStr stands for a route that isn't shared; the actions below go by it.
  const [share, setShare] = useState({trackId: params.trackId ?? '', shareStr: params.shareStr ?? ''});
  const [isBusy, setIsBusy] = useState(false);
  const [isPlanning, setIsPlanning] = useState(false);
  const [draft, setDraft] = useState<PlanDayDraft>({kind: planKind, name, day: planDay});
  const {polylines, wayPoints} = drawn;
  const {gpsDistanceAccuracy} = GlobalState.config;
  const totalDistance = useMemo(() => lineLength(polylines, gpsDistanceAccuracy), [polylines]);
  // Chosen once, from the first point at opening, so that a reversed line or a moved start doesn't
  // swap the map while it is shown.
  const provider = useMemo(() => providerFor(firstPoint(polylines)), []);
  const first = firstPoint(polylines);
  const isFromList = from === 'TRACK_LIST';
  const isShared = share.shareStr !== '';
  const rename = useStoredName(key, params.name ?? '');

  /** Stores a change first and shows it then. */
  async function reorder(changed: {polylines: TrackLine; wayPoints: WayPoint[]}) {
    // Any answer but 0 leaves the old line on the screen and passes false to the caller. The
    // distance handed over is that of the line before the change; turning a route round doesn't
    // alter it.
    const isStored = (await reorderRoute(key, changed, totalDistance)) === 0;
    if (isStored) setDrawn(changed);
    return isStored;
  }

  async function share2Cloud() {
    setIsBusy(true);
    // shareTrack answers null when it fails. Then markShared isn't called, and the route stays as
    // it was.
    const shared = await shareTrack({name, totalDistance, ...drawn});
    const isKept = !!shared && (await markShared(key, shared)) === 0;
    // Nobody could take it back.
    if (shared && !isKept) await deleteShareTrack(shared.trackId);
    // The dialog stays up while a share that couldn't be marked is taken back as well, so nothing
    // can be tapped in between.
    setIsBusy(false);
    if (!isKept) return;
    setShare(shared);
    await copyCode(shared.shareStr);
  }

  function askToShare() {
    // A shared route isn't uploaded again: another tap just copies the code it already has.
    if (isShared) void copyCode(share.shareStr);
    else if (mayShare(routeList.rows())) askForSure();
  }

  const askForSure = () =>
    showMessage('\r\n确定要分享您的路线么？\n\n服务器也许忙，请耐心等待', [
      {text: 'No，再想想', style: 'cancel'},
      {text: 'Yes，确定', onPress: () => void share2Cloud()},
    ]);

  async function cancelSharing() {
    setIsBusy(true);
    // The cloud comes first. If it can't be reached, the trackId stays on the screen and in the
    // store, and the runner can try again.
    const isGone = await deleteShareTrack(share.trackId);
    setIsBusy(false);
    if (!isGone) return showMessage('\r\n网络连接失败，请稍后重试\r\n');
    const none = {trackId: '', shareStr: ''};
    setShare(none);
    await markShared(key, none);
  }

  // Joins what was typed in the dialog with the route. The key may be a number, so it is turned
  // into a text here.
  const toPlanDay = (): PlanDay => ({
    ...draft,
    point: isKeyWorkout(draft.kind),
    kbn: 'track',
    trackKey: String(key),
    trackDistance: toWholeNumber(totalDistance),
  });

  // One screen serves both modes, and either callback answers whether the change was stored.
  const openPoints = (mode: 'MODIFY_WAY_POINT' | 'RESET_START_POINT') =>
    navigation.navigate(screenOf.wayPoints[providerFor()], {
      mode,
      polylines,
      wayPoints,
      // Naming leaves the line alone, so only the way points are replaced. A moved start changes
      // the line too and therefore goes through reorder.
      callbackSaveWayPoints: async named => {
        const isStored = (await nameWayPoints(key, named)) === 0;
        if (isStored) setDrawn({polylines, wayPoints: named});
        return isStored;
      },
      callbackSaveStartPoints: (moved, named) => reorder({polylines: moved, wayPoints: named}),
    });

  // A condition that isn't met leaves false in the list, which is filtered out before drawing.
  // `!!first` keeps an action away from a route without points; editing the route does without
  // this check, so an empty one can still be drawn.
  const actions: (RouteAction | false)[] = [
    from !== 'CREATE_MY_PLAN' &&
      !!first && {
        label: '跑步',
        icon: 'MaterialCommunityIcons/run',
        isMain: true,
        onPress: () =>
          navigation.navigate('Time_Run', {showMap: true, naviPolylines: polylines, wayPoints, name}),
      },
    {
      label: '加入我的计划',
      icon: 'MaterialCommunityIcons/calendar-plus',
      onPress: () => {
        // A note that was emptied gets the route's name again; words of its own stay.
        setDraft(before => ({...before, name: before.name || name}));
        setIsPlanning(true);
      },
    },
    hasCloud &&
      !isSample &&
      from !== 'CLICK_MY_PLAN' &&
      !!first && {
        label: '生成分享码',
        icon: 'MaterialCommunityIcons/barcode',
        onPress: askToShare,
      },
    hasCloud &&
      isShared && {
        label: '取消分享',
        icon: 'MaterialCommunityIcons/share-off-outline',
        onPress: cancelSharing,
      },
    !!first && {
      label: 'GPX文件分享',
      icon: 'MaterialCommunityIcons/share-variant',
      onPress: () =>
        shareGPX_Route(gpxName(name, Date.now()), {
          author: GlobalState.config.nickName,
          trackName: name,
          polylines,
          wayPoint: wayPoints,
        }),
    },
    isFromList &&
      !!first && {
        label: '逆转km牌',
        icon: 'MaterialCommunityIcons/swap-horizontal',
        // Segments and points are both turned round, and the way points are counted from the other
        // end: in a single segment of 5 points, j 1 becomes 5 - 1 - 1 = 3.
        onPress: () => reorder(reverseRoute(polylines, wayPoints ?? [])),
      },
    isFromList &&
      !!first && {
        label: '重置起点',
        icon: 'MaterialCommunityIcons/play-circle-outline',
        onPress: () => openPoints('RESET_START_POINT'),
      },
    isFromList &&
      !isShared && {
        label: '编辑路线',
        icon: 'MaterialCommunityIcons/pencil-outline',
        onPress: () =>
          navigation.navigate(screenOf.editor[providerFor(first)], {
            mode: 'UPDATE',
            name,
            totalDistance,
            polylines,
            wayPoints,
            callbackRefresh: async changed => (await redrawRoute(key, changed)) === 0,
          }),
      },
    isFromList &&
      !isShared &&
      !!first && {
        label: '编辑路点',
        icon: 'MaterialCommunityIcons/sign-direction',
        onPress: () => openPoints('MODIFY_WAY_POINT'),
      },
  ];

  return (
    <View style={styles.screen}>
      <AppTitle
        title=" 跑步路线"
        next={{icon: 'MaterialCommunityIcons/help', label: '说明', onPress: () => showMessage(HELP)}}
      />
      <EditPageTitleGradient
        color1={palette.accent}
        color2="white"
        fontColor={palette.heading}
        name={name}
        canRename={isFromList}
        modifyTitleName={typed => {
          // Within this handler `name` is still the text before this keystroke. The comparison
          // below thus tells whether the note has followed so far: with both at 'Park', typing
          // 'Park 2' changes both, but a note 'Slow run' stays.
          setName(typed);
          rename(typed);
          // The note of a plan says the same until it gets words of its own.
          setDraft(before => (before.name === name ? {...before, name: typed} : before));
        }}
      />
      <View style={styles.map}>
        {first && (
          <ResultData
            provider={provider}
            polylines={polylines}
            wayPoints={wayPoints}
            hasKmMarker
            showKmMarker
            totalDistance={totalDistance}
          />
        )}
      </View>
      <RouteActions actions={actions.filter(action => !!action)} />
      <LoadingDialog visible={isBusy} message="正在处理..." />
      <PlanDayDialog
        visible={isPlanning}
        onClose={() => setIsPlanning(false)}
        from={from}
        depth={3}
        kinds={KINDS}
        draft={draft}
        onChange={setDraft}
        toPlanDay={toPlanDay}
      />
    </View>
  );
}

/** Stores a name when its typing pauses, and at the latest when the screen goes. */
function useStoredName(key: string | number, name: string) {
  // A ref, so that typing doesn't cause a render of its own and the cleanup sees the latest text.
  // `typed` and `stored` differ as long as a name waits to be written.
  const typing = useRef({stored: name, typed: name, timer: setTimeout(() => {})});
  const store = () => {
    const {stored, typed, timer} = typing.current;
    clearTimeout(timer);
    if (typed === stored) return;
    // Set before the write, so the cleanup of the screen doesn't write the same name again after
    // the timer has.
    typing.current.stored = typed;
    void renameRoute(key, typed);
  };
  // The function returned is the cleanup, so store runs when the screen goes. It is the one from
  // the first render, which works because it reads the ref and not a captured text.
  useEffect(() => store, []);
  return (typed: string) => {
    // Each keystroke starts the wait anew: 'A' at 0 ms and 'AB' at 300 ms give one write, of 'AB',
    // at 800 ms.
    clearTimeout(typing.current.timer);
    typing.current.typed = typed;
    typing.current.timer = setTimeout(store, TYPING);
  };
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  map: {flex: 1},
});
