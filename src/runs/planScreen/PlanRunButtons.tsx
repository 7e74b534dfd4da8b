/*
 * Shows the buttons that `buttonsOf` allows at the moment and gives each its look and its press.
 * The names come in order, with `undo` last: the last of the others goes in the middle, the one
 * before it to the left, and `undo` to the right. Steps that are easily taken back are tapped,
 * while ending, undoing and unlocking need a hold.
 */
import {StyleSheet, View} from 'react-native';
import {GlobalState} from '@/shell/GlobalState';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {buttonsOf, canStart, changesPace, isByHand} from '../planRun';
import {HoldRing, RunButton, StartButton} from '../screen/RunButton';
import {Saving} from '../screen/Saving';
import type {PartProps} from './parts';

/**
 * Derived from `buttonsOf`, so a name added there is known here too.
 */
type ButtonName = ReturnType<typeof buttonsOf>[number];

/** The buttons at the thumb. The one in the middle stays in its place when others come and go beside it. */
export function PlanRunButtons(props: PartProps) {
  const {width} = useWindow();
  const shown: readonly ButtonName[] = buttonsOf(props.run);
  const steps = shown.filter(name => name !== 'undo');
  // In a rest with laps to come, `end` and `run` give `run` the middle. After the last lap `end`
  // is alone and takes it. Once the run is stopped there is no button at all, and `Saving` fills
  // the place.
  const middle = steps.at(-1);
  // Both sides have `flex: 1` and are drawn even when empty, which keeps the middle centred. The
  // key makes a new button when the name changes, so a touch begun on one doesn't carry over to
  // the next.
  return (
    <View style={[styles.row, {height: width <= 320 ? 90 : 110}]}>
      <View style={styles.side}>
        {steps.length > 1 && <Button {...props} name={steps[0]} />}
        {middle === 'next' && <Hint {...props} />}
      </View>
      {middle && <Button key={middle} {...props} name={middle} />}
      {props.run.stoped && <Saving />}
      <View style={styles.side}>{shown.includes('undo') && <Button {...props} name="undo" />}</View>
    </View>
  );
}

function Button({run, press, name}: PartProps & {name: ButtonName}) {
  const {disabled, gpsMode, isReadyGPS} = run;
  const onTreadmill = !gpsMode && run.isTreadmill;
  const {config} = GlobalState;
  // Only the tapped buttons get `disabled`, the flag that `tick` takes back after `disabledUntil`;
  // held ones work meanwhile.
  const step = {size: 95, disabled, onPress: press(name)};
  const held = {size: 70, onPress: press(name)};
  switch (name) {
    case 'start':
      // `disabled` must come after the spread, since here `canStart` decides and not the run's own
      // flag.
      return (
        <StartButton
          {...step}
          isLocating={gpsMode && !isReadyGPS}
          isRefused={run.isLocationRefused}
          onAllow={press('locate')}
          disabled={!canStart(run)}
          onTreadmill={onTreadmill}
        />
      );
    case 'rest':
      return (
        <RunButton
          {...step}
          icon="MaterialCommunityIcons/pause"
          label="休息"
          isRest
          byHand={isByHand(run, name, config)}
        />
      );
    case 'next':
      // Stands for `rest` when the lap has no planned rest. A long press asks for one
      // nevertheless, and the label says whether the pace changes.
      return (
        <RunButton
          {...step}
          icon="MaterialCommunityIcons/run"
          label={changesPace(run) ? '变速跑' : '下一个'}
          byHand={isByHand(run, name, config)}
          onTreadmill={onTreadmill}
          onLongPress={press('restInstead')}
        />
      );
    case 'run':
      return (
        <RunButton
          {...step}
          icon="MaterialCommunityIcons/run"
          label="跑步"
          byHand={isByHand(run, name, config)}
          onTreadmill={onTreadmill}
        />
      );
    case 'end':
      return <HoldRing {...held} icon="MaterialCommunityIcons/stop" label="长按结束" />;
    case 'undo':
      return <HoldRing {...held} icon="MaterialCommunityIcons/history" label="长按撤消" />;
    case 'lock':
      return (
        <HoldRing {...held} size={100} icon="MaterialCommunityIcons/lock-open-variant" label="长按解锁" />
      );
  }
}

/** A lap without a rest can be followed by one all the same. */
const Hint = ({run}: PartProps) => (
  <Text size={13} style={styles.hint}>
    {`轻触${changesPace(run) ? '变速' : '下个'}\n长按休息`}
  </Text>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  side: {flex: 1, alignItems: 'center'},
  hint: {color: color.zizRun.tintBgColor, textAlign: 'right', marginBottom: space.xl},
});
