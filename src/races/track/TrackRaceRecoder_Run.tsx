/*
 * Times a race by hand: one tap on the gun, then a tap for an athlete's lap, then the end. The
 * race itself lives in `trackRace`; buttons send it presses, and the screen draws the state that
 * `useLiveRun` gives back. The athletes aren't in that state as such but are worked out from its
 * presses. Ending doesn't leave the screen by itself: that happens when the state reports the race
 * as stored.
 */
import {useCallback, useEffect, useMemo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {useBackKeyInRun} from '@/runs/screen/useBackKeyInRun';
import {useLiveRun} from '@/runs/screen/useLiveRun';
import {useSettingsInRun} from '@/runs/screen/useSettingsInRun';
import {copyJson} from '@/shell/CommonUtil';
import type {TrackAthlete} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {GradientProgress} from '@/ui/GradientProgress';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {BigClock} from '../BigClock';
import {AthleteRow, columns} from './AthleteRow';
import {followAthletes} from './athletes';
import {type TrackRaceState, trackRace} from './index';
import {TrackHelp} from './TrackHelp';

/** The list's title, which is its name among the tools. */
const LIST = '跑道比赛计时 (工作人员用)';

const SETTINGS = {trackRaceSwitch: true, height: 260};

type RunProps = ScreenProps<'TrackRaceRecoder_Run'>;

/** The race on the track, while somebody beside it times all athletes. */
export function TrackRaceRecoder_Run({navigation, route: {params}}: RunProps) {
  // A new race comes with its setup in the params. Without params the engine fills in an empty
  // race, unless one that goes on brings its own state.
  const run = useLiveRun(trackRace, params ?? {});
  const leave = useLeave();
  useBackKeyInRun(run?.started ?? false);

  // Waits for `isStored` rather than for the end, so that the list already has the race when it is
  // shown.
  useEffect(() => {
    const data = run?.isStored && trackRace.result();
    if (!data) return;
    // The order builds the way back: first all screens above the root go, then the list is laid
    // down, then the result on top of it. Back from the result therefore leads to the list and not
    // to a race that is over.
    navigation.popToTop();
    navigation.navigate('TrackRaceRecoder_List', {description: LIST});
    navigation.navigate('TrackRaceRecoder_Detail', {from: 'RUN_STOPED', data: copyJson(data)});
  }, [run?.isStored]);
  // An interrupted race of which nothing can be read.
  const isLost = run && !run.started && !params?.athletList;
  // While `run` isn't there yet `isLost` is falsy, so the screen waits instead of leaving.
  useEffect(() => {
    if (isLost) leave();
  }, [isLost]);

  // `Recorder` is mounted only with a run it can show. It can thus read the state without checks,
  // and its first render already knows whether the race has started.
  return (
    <View style={styles.screen}>{run && !isLost && <Recorder run={run} navigation={navigation} />}</View>
  );
}

function Recorder({run, navigation}: {run: TrackRaceState} & Pick<RunProps, 'navigation'>) {
  const {race, started, presses, startTimeMilliSecond, curSecond} = run;
  const {raceName, distance, lapCount, remainder} = race;
  // The foot has a padding of `space.m` on both sides, which is taken off the window's width for
  // the progress button.
  const {width} = useWindow();
  const {button, dialog} = useSettingsInRun(run, SETTINGS);
  // Only the value at mounting counts: the help opens by itself before a gun, but not over a race
  // that is taken up again.
  const [showsHelp, setShowsHelp] = useState(!started);
  // The follower remembers how many presses it has worked through, so it must outlive the render.
  // A new one each time would replay them all and give every athlete a new object, also those who
  // weren't pressed.
  const follow = useMemo(() => followAthletes(race), [race]);
  // The 0 is never used for a lap time, since the engine takes no lap before the gun.
  const athletes = follow(presses, startTimeMilliSecond ?? 0);

  // `athlete` is the index in the list and not the bib, which two may share. The callback stays
  // the same object, as the clock renders this screen again and again.
  const record = useCallback(
    (athlete: number, lap: number) => trackRace.press({button: 'lap', athlete, lap}),
    [],
  );
  const toAthlete = useCallback((athlet: TrackAthlete) => {
    // Asked for at the tap. With an empty dependency list, a result taken from the render would be
    // the one of the first render.
    const result = trackRace.result();
    if (result) navigation.navigate('TrackRaceRecoder_Athlet', {race: result, athlet});
  }, []);
  // The sheet gets the race as of now and doesn't follow it further. 'RUN_STARTED' also keeps it
  // from offering a new name for a race that isn't stored yet.
  function toSheet() {
    const data = trackRace.result();
    if (data) navigation.navigate('TrackRaceRecoder_Detail', {from: 'RUN_STARTED', data});
  }
  // Asks first, because the engine has no press that takes an end back.
  const askToEnd = () =>
    showMessage('\r\n确定要结束比赛吗?', [
      {text: '不', style: 'cancel'},
      {text: '结束', style: 'destructive', onPress: () => trackRace.press({button: 'end'})},
    ]);

  // `started` turns the screen over: before the gun there is a way back in the title and the gun
  // in the foot, afterwards no way back and the button that ends the race. The rest of the course
  // is named only if there is one: 5000 m on 400 m laps reads 12 laps and 200 m.
  return (
    <>
      <AppTitle
        title={raceName}
        backgroundColor={color.zizRun.bg}
        back={!started && {}}
        back2={button}
        next={{icon: 'MaterialCommunityIcons/format-list-bulleted', label: '成绩单', onPress: toSheet}}
      />
      {dialog}
      {showsHelp && <TrackHelp onClose={() => setShowsHelp(false)} />}
      <View style={styles.clock}>
        <BigClock second={curSecond} fontSize={56} />
        <Pressable role="button" aria-label="操作说明" onPress={() => setShowsHelp(true)} style={styles.help}>
          <Icon name="MaterialCommunityIcons/help-circle-outline" size={24} color={color.zizRun.font} />
        </Pressable>
      </View>
      <View style={styles.course}>
        <Text size={13} style={styles.text}>
          {distance}米
        </Text>
        <Text size={13} style={styles.text}>
          共 {lapCount} 圈{remainder > 0 && ` ${remainder}米`}
        </Text>
      </View>
      <View style={styles.heads}>
        {(['号码', '计时', '累计'] as const).map((head, column) => (
          <Text key={head} size={11} style={[styles.head, columns[column]]}>
            {head}
          </Text>
        ))}
      </View>
      <ScrollView style={styles.list}>
        {athletes.map((athlete, index) => (
          <AthleteRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two may share a bib
            key={index}
            index={index}
            athlete={athlete}
            course={race}
            second={curSecond}
            started={started}
            onRecord={record}
            onOpen={toAthlete}
          />
        ))}
      </ScrollView>
      <View style={styles.foot}>
        {started ? (
          <GradientProgress
            width={width - 2 * space.m}
            height={TOUCH + space.s}
            progressColor={color.zizRun.trackColor}
            color1={color.zizRun.rest}
            fontSize={fixedFontSize(17)}
            label="关门，结束比赛"
            onPress={askToEnd}
          />
        ) : (
          <GradientButton
            height={TOUCH + space.s}
            icon="MaterialCommunityIcons/bullhorn"
            label="  发令"
            fontSize={fixedFontSize(17)}
            color1={color.zizRun.run}
            onPress={() => trackRace.press({button: 'gun'})}
          />
        )}
      </View>
    </>
  );
}

/**
 * The heads get their widths from `columns` of the athlete's row, so that they stand above their
 * cells; only their look is set here.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.zizRun.bg},
  clock: {justifyContent: 'center'},
  help: {
    position: 'absolute',
    right: space.xs,
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  course: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.m},
  text: {color: color.zizRun.font},
  heads: {flexDirection: 'row', paddingHorizontal: space.xs, paddingVertical: space.xs},
  head: {textAlign: 'center', color: color.zizRun.font, opacity: 0.8},
  list: {flex: 1, backgroundColor: palette.surface},
  foot: {padding: space.m, paddingTop: space.s},
});
