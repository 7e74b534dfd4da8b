/*
 * Draws a race under way and hands the presses of its buttons to the `race` live run. StartRace
 * takes the state from useLiveRun and decides about the screen as a whole: draw Race, go to the
 * result once the run is stored, or leave when there is nothing to resume. Race picks clocks and
 * buttons by that state, with the start buttons until the line is passed and the end button once
 * the last sign is recorded. The buttons defined here change no state themselves but call
 * race.press.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {heartRate} from '@/heartrate/heartRate';
import {showMessage} from '@/platform/message';
import {RunHeartRate} from '@/runs/screen/RunHeartRate';
import {useBackKeyInRun} from '@/runs/screen/useBackKeyInRun';
import {useLiveRun} from '@/runs/screen/useLiveRun';
import {useSettingsInRun} from '@/runs/screen/useSettingsInRun';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {GradientProgress} from '@/ui/GradientProgress';
import {ScrollView} from '@/ui/ScrollView';
import {color, fixedFontSize, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {BigClock} from '../BigClock';
import {canEnd} from './engine';
import {delaySecond, gunSecond, kilometreSecond, netSecond} from './figures';
import {type RaceState, race} from './index';
import {LastSign, NextSign} from './RaceFigures';
import {SetTimer} from './SetTimer';
import {SignButtons} from './SignButtons';
import {toRaceResult} from './toRaceResult';

const SETTINGS = {marathonRaceSwitch: true, height: 260};

/** The race, while a pace-setter runs it. */
export function StartRace({navigation, route: {params}}: ScreenProps<'StartRace'>) {
  const run = useLiveRun(race, params ?? {});
  const leave = useLeave();
  useBackKeyInRun(run?.started ?? false);

  useEffect(() => {
    if (run?.isStored) toRaceResult(navigation);
  }, [run?.isStored]);
  // An interrupted race of which nothing can be read.
  const isLost = run && !run.started && !params?.distance;
  // Leaving is a side effect and so can't happen while rendering. Until it takes hold, the check
  // of isLost below keeps Race from being drawn.
  useEffect(() => {
    if (isLost) leave();
  }, [isLost]);

  return (
    <View style={styles.screen}>
      {run && !isLost && <Race run={run} onDetails={() => toRaceResult(navigation)} />}
    </View>
  );
}

function Race({run, onDetails}: {run: RaceState; onDetails: () => void}) {
  const {started, line, locked, target} = run;
  const {width, height} = useWindow();
  // The tighter of width and height sets the size. A window of 400 by 800 gives min(96, 112) = 96,
  // one of 400 by 700 gives min(96, 84) = 84.
  const big = Math.min(width * 0.24, (height - 400) * 0.28);
  const {button, dialog} = useSettingsInRun(run, SETTINGS);
  const [isCorrecting, setIsCorrecting] = useState(false);
  const canCorrect = line > 0 && !locked;
  // Runs once, when Race first appears. The state is there by then, so a race that is already
  // started offers no straps.
  useEffect(() => {
    if (!started) heartRate.offerStraps();
  }, []);
  // Before the line the target decides, afterwards the measured delay. A race by net time has gun
  // and line at the same instant and shows one clock, until a correction puts a second or more
  // between them.
  const showsGun = line ? delaySecond(run) >= 1 : target.isGunTime;
  const lock = {
    icon: locked ? 'MaterialCommunityIcons/lock-open-variant' : 'MaterialCommunityIcons/lock',
    label: locked ? '解锁' : '锁屏',
    color: locked ? 'yellow' : undefined,
    onPress: () => race.press({button: 'lock'}),
  } as const;
  return (
    <>
      <AppTitle
        title={`${target.finishTime} Stridon`}
        backgroundColor={color.zizRun.bg}
        back={started ? lock : {}}
        back2={!locked && button}
        next2={
          canCorrect && {
            icon: 'MaterialCommunityIcons/clock-outline',
            label: '校正',
            onPress: () => setIsCorrecting(true),
          }
        }
        next={canCorrect && {icon: 'Entypo/news', label: '跑步明细', onPress: onDetails}}
      />
      {dialog}
      {canCorrect && isCorrecting && <SetTimer run={run} onClose={() => setIsCorrecting(false)} />}
      <ScrollView contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <View style={styles.clocks}>
          <View style={styles.top}>
            <BigClock label="当前" second={kilometreSecond(run)} fontSize={big * 0.7} />
            <RunHeartRate run={{zoneCountRun: run.zoneCountRun, heartRateData: run.heartRateData}} isRow />
          </View>
          {showsGun && <BigClock label="枪" second={gunSecond(run)} fontSize={big} />}
          <BigClock label={showsGun ? '净' : undefined} second={netSecond(run)} fontSize={big} />
        </View>
        <NextSign run={run} />
        <SignButtons run={run} />
        <LastSign run={run} />
        {line === 0 && <StartButtons run={run} />}
        {canEnd(run) && <EndButton isLocked={locked} />}
      </ScrollView>
    </>
  );
}

/**
 * Shown until the line is passed. By gun time the line button waits for the gun and obeys the
 * lock; by net time it is always enabled, since that press fires the gun as well.
 */
function StartButtons({run: {started, locked, target}}: {run: RaceState}) {
  const look = {height: BUTTON, fontSize: fixedFontSize(18), color1: color.zizRun.run, iconSize: 22};
  return (
    <View style={styles.row}>
      {target.isGunTime && (
        <View style={styles.button}>
          <GradientButton
            {...look}
            icon="MaterialCommunityIcons/bullhorn"
            label=" 发令枪响"
            disabled={started}
            onPress={() => race.press({button: 'gun'})}
          />
        </View>
      )}
      <View style={styles.button}>
        <GradientButton
          {...look}
          icon="MaterialCommunityIcons/run"
          label=" 过起跑线"
          disabled={target.isGunTime && (!started || locked)}
          onPress={() => race.press({button: 'line'})}
        />
      </View>
    </View>
  );
}

/**
 * Ending takes a second tap in the dialog. Only that sends 'end', which the engine checks once
 * more with canEnd.
 */
function EndButton({isLocked}: {isLocked: boolean}) {
  const {width} = useWindow();
  const ask = () =>
    showMessage('\r\n确定要结束比赛吗?', [
      {text: '不', style: 'cancel'},
      {text: '结束', style: 'destructive', onPress: () => race.press({button: 'end'})},
    ]);
  return (
    <GradientProgress
      width={width - 2 * space.m}
      height={BUTTON}
      progressColor={color.zizRun.trackColor}
      color1={color.zizRun.rest}
      fontSize={fixedFontSize(18)}
      label="结束比赛"
      disabled={isLocked}
      onPress={ask}
    />
  );
}

/**
 * Declared below the components that use it, which works because they read it when they render,
 * after the module has been evaluated.
 */
const BUTTON = 60;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.zizRun.bg},
  content: {flexGrow: 1, paddingHorizontal: space.m, paddingBottom: space.l, gap: space.s},
  clocks: {flexGrow: 1, justifyContent: 'center', gap: space.xs},
  top: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly'},
  row: {flexDirection: 'row', gap: space.m},
  button: {flex: 1},
});
