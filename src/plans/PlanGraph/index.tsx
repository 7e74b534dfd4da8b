import {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {showMessage} from '@/platform/message';
import {getDefaultColorName} from '@/records/RunDataUtil';
import {atPaceOf} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import type {PaceGroup, PlanItem} from '@/types/plan';
import {color, palette} from '@/ui/theme';
import {getFullTimeByPlan} from '../fastestStretch';
import {barsOf, joinLegs, planLegs, zoneOf} from './legs';

type Workout = {
  planList?: readonly PlanItem[];
  /** The group whose paces stand in for the names of paces; without it paces are taken as written. */
  paceData?: PaceGroup;
};

/** Names that only colour groups have mean the paces of the one that was run last. */
function atPaces(row: PlanItem, group: PaceGroup): PlanItem {
  const own = atPaceOf(row, {paceMode: 'MARATHON', group});
  if (own.second1k) return own;
  const code = getDefaultColorName('ZIZ');
  const colour = GlobalState.paceData.find(({colorNameE}) => colorNameE === code);
  return colour ? atPaceOf(row, {paceMode: 'ZIZ', group: colour}) : own;
}

const legsOf = ({planList = [], paceData}: Workout) =>
  planLegs(paceData ? planList.map(row => atPaces(row, paceData)) : planList);

/** A workout as a row of bars: wider the longer a leg lasts, higher the faster it is, in the colour of its pace zone. */
export const PlanGraph = memo(function PlanGraph({
  graphHeight = 120,
  graphWidth = 350,
  ...workout
}: Workout & {graphHeight?: number; graphWidth?: number}) {
  const [zones] = useState(() =>
    GlobalState.config.paceZone.map((zone, index) => ({
      ...zone,
      color: GlobalState.paceData[index + 1].color,
    })),
  );
  const bars = barsOf(legsOf(workout), {width: graphWidth, height: graphHeight});
  if (bars.length === 0) return null;

  // One path for each colour: lists show many of these graphs.
  const paths = new Map<string, string>();
  for (const {x, width, height, second1k} of bars) {
    const fill = zones[zoneOf(second1k, zones)]?.color ?? palette.surface;
    const bar = `M${x.toFixed(2)} ${graphHeight}v${-height.toFixed(2)}h${width.toFixed(2)}V${graphHeight}z`;
    paths.set(fill, (paths.get(fill) ?? '') + bar);
  }
  return (
    <View style={[styles.box, {width: graphWidth, height: graphHeight}]}>
      <Svg width={graphWidth} height={graphHeight}>
        {[...paths].map(([fill, d]) => (
          <Path key={fill} d={d} fill={fill} />
        ))}
      </Svg>
    </View>
  );
});

/** Tells which race times a workout promises, if it is long enough to tell. */
export function showTime(workout: Workout) {
  const legs = joinLegs(legsOf(workout));
  const {timeList} = getFullTimeByPlan(
    legs.map(leg => ({realDistance: leg.distance, realRunSecond: leg.run})),
  );
  if (timeList.length === 0) return;
  const lines = timeList.map(({name, time}) => `${name}    ${time} \r\n`);
  showMessage(`\r\n完成该计划的预测成绩\r\n\r\n${lines.join('')}`);
}

const styles = StyleSheet.create({box: {borderBottomWidth: 1, borderBottomColor: color.axisColor}});
