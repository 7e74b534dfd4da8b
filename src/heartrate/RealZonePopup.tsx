/*
 * Shows the heart rate of a run in a popup with tabs: the graph if there is something to draw, the
 * zone times of running and, when given, those of the rests. The caller holds the data and decides
 * on visibility; closing merely calls onTouchOutside. The mark in the corner switches a setting
 * shared with the rest of the app, independent of the data shown.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {changeSettings, useSettings} from '@/shell/settings';
import {speak} from '@/shell/speech';
import type {HeartRateZone} from '@/types/heartRate';
import {Icon} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {type Tab, Tabs} from '@/ui/Tabs';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {SHORTEST_GRAPH} from './graph';
import {HeartGraph} from './HeartGraph';
import {RealZone} from './RealZone';

type RealZonePopupProps = {
  zone: readonly HeartRateZone[];
  zoneCountRun: readonly number[];
  /** Without it there is no tab for the rests. */
  zoneCountRest?: readonly number[];
  /**
   * One rate a second with 0 for a missing reading, as HeartGraph needs it.
   */
  heartRateData: readonly number[];
  visible: boolean;
  onTouchOutside: () => void;
};

const WIDTH = 340;

/** The heart rate of a run so far. */
export function RealZonePopup({
  zone,
  zoneCountRun,
  zoneCountRest,
  heartRateData,
  visible,
  onTouchOutside,
}: RealZonePopupProps) {
  // 340 at most; a narrower window takes off a margin on either side. The graph gets the same
  // width as the popup.
  const width = Math.min(WIDTH, useWindow().width - 2 * space.s);
  // Has to come after useWindow, because hooks must run on each render, hidden or not.
  if (!visible) return null;
  const tabs: Tab[] = [{title: '跑步', page: <Zones zone={zone} zoneCount={zoneCountRun} />}];
  if (zoneCountRest) tabs.push({title: '休息', page: <Zones zone={zone} zoneCount={zoneCountRest} />});
  // Length alone isn't enough: a run without a connected device may have gathered only zeros, and
  // the graph tab stays away until a first real reading arrives.
  if (heartRateData.length >= SHORTEST_GRAPH && heartRateData.some(bpm => bpm > 0)) {
    // No totalSecond is passed, so the time axis ends at the last second gathered so far.
    const graph = <HeartGraph heartRateData={heartRateData} zone={zone} width={width} />;
    tabs.unshift({title: '图形', page: <ScrollView>{graph}</ScrollView>});
  }
  return (
    <Popup
      visible
      title="心率区间"
      width={width}
      height={340}
      corner={<SpeakerMark />}
      onClose={onTouchOutside}
    >
      {/* A new tab in front mustn't change what is looked at. */}
      <Tabs key={tabs.length} tabs={tabs} />
    </Popup>
  );
}

const Zones = (table: {zone: readonly HeartRateZone[]; zoneCount: readonly number[]}) => (
  <View style={styles.zones}>
    <RealZone {...table} />
  </View>
);

/** Whether spoken prompts tell the heart rate. */
function SpeakerMark() {
  // Comes from the settings and not from local state, so the mark also follows a change made
  // elsewhere.
  const isOn = useSettings().heartRate_speak;
  const toggle = () => {
    changeSettings({heartRate_speak: !isOn});
    speak(isOn ? '关闭心率语音' : '开启心率语音');
  };
  // Label and icon tell what a tap will do, not how things stand: the crossed-out speaker appears
  // while speech is on.
  return (
    <Pressable
      role="button"
      aria-label={isOn ? '关闭心率语音' : '开启心率语音'}
      onPress={toggle}
      style={styles.speaker}
    >
      <Icon
        name={isOn ? 'MaterialCommunityIcons/volume-off' : 'MaterialCommunityIcons/volume-high'}
        size={26}
        color={palette.muted}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  zones: {paddingVertical: space.m},
  speaker: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
