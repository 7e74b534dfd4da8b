/*
 * Edits a copy of the pace zones and of the choice by which pace the pie chart counts. A row's
 * dropdown or the default button replaces the whole list in the state, and nothing is saved until
 * the set button calls calculate. That saves both values, goes back, and tells the caller and the
 * charts. Leaving in another way drops the changes.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ZizPaceList} from '@/plans/paces/PaceList';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {paceData} from '@/shell/presets/colorGroups';
import {saveSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {Frame} from './kit/Frame';
import {OneZone} from './OneZone';
import {defaultZones, endsOf, toZones, withEnd} from './paceZones';

/**
 * The two values are opposites and averagePaceMode is a boolean, so exactly one box is checked.
 */
const MODES = [
  {label: '平均配速', isAverage: true},
  {label: '分段配速', isAverage: false},
];

/** The zones by which running is sorted and coloured, from fast to slow. */
export function SetPaceZone({navigation, route: {params}}: ScreenProps<'SetPaceZone'>) {
  // Without params there is no title and nobody to call back; the event is still raised.
  const {description, zoneCallBack} = params ?? {};
  // Read once, when the screen opens. Zones changed elsewhere meanwhile don't show here, and
  // saving puts this copy in their place.
  const [paceZone, setPaceZone] = useState(() => toZones(GlobalState.config.paceZone));
  // A missing value becomes false here. Left undefined, it would equal neither mode, and both
  // boxes would be empty.
  const [averagePaceMode, setAveragePaceMode] = useState(() => !!GlobalState.config.averagePaceMode);
  const fontSize = useFontSize();

  // The order matters: saveSettings changes the values in memory before it returns, though its
  // promise isn't awaited, so zoneCallBack and the listeners of REFRESH_CHART already find the new
  // zones.
  function calculate() {
    void saveSettings({averagePaceMode, paceZone});
    navigation.goBack();
    zoneCallBack?.();
    raise('REFRESH_CHART', 'set pace zone');
  }

  // Colours are taken one place further on than the zones: the zone at 0 has the colour at 1, and
  // the first entry of paceData is used by none. The names of the zones serve as keys, so they
  // must differ.
  return (
    <View style={styles.screen}>
      <AppTitle title={description} />
      <ScrollView contentContainerStyle={styles.content}>
        <Frame>
          <View style={styles.head}>
            <Text size={12} style={styles.caption}>
              颜色
            </Text>
            <Text size={12} style={styles.caption}>
              配速区间
            </Text>
          </View>
          {paceZone.map((zone, index) => (
            <OneZone
              key={zone.x}
              zone={zone}
              isFirst={index === 0}
              color={paceData[index + 1].color}
              ends={endsOf(paceZone, index)}
              onEnd={pace => setPaceZone(withEnd(paceZone, index, pace))}
            />
          ))}
        </Frame>
        <View style={styles.mode}>
          <Icon name="MaterialCommunityIcons/speedometer" size={18} color={palette.muted} />
          <Text size={13}>饼图统计的配速</Text>
          {MODES.map(({label, isAverage}) => (
            <CheckBox
              key={label}
              label={label}
              checked={averagePaceMode === isAverage}
              onPress={() => setAveragePaceMode(isAverage)}
              height={TOUCH}
              fontSize={fontSize(13)}
              marginLeftOfLabel={3}
            />
          ))}
        </View>
        <View style={styles.buttons}>
          <View style={styles.button}>
            <GradientButton
              label="缺省区间"
              height={TOUCH}
              color1={palette.muted}
              onPress={() => setPaceZone(defaultZones())}
            />
          </View>
          <View style={styles.button}>
            <GradientButton label="设置" height={TOUCH} onPress={calculate} />
          </View>
        </View>
        <View style={styles.table}>
          <ZizPaceList />
        </View>
        <Text selectable size={12} style={styles.note}>
          {'这里设置的配速区间，用于跑步结果的统计饼图\n分析自己各个配速区间的跑量，尤其是慢跑的比例'}
        </Text>
      </ScrollView>
    </View>
  );
}

/**
 * The negative margin of the table takes back part of the padding of content on both sides, and
 * the hidden overflow cuts its rows off at the round corners.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  content: {padding: space.m, paddingBottom: space.xl, gap: space.m},
  head: {flexDirection: 'row', justifyContent: 'space-between'},
  caption: {color: palette.muted},
  mode: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s},
  buttons: {flexDirection: 'row', gap: space.m},
  button: {flex: 1},
  // It needs all the width of a narrow phone.
  table: {
    marginHorizontal: -space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    overflow: 'hidden',
    backgroundColor: palette.surface,
  },
  note: {color: palette.muted},
});
