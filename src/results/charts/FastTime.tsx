import {useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {FastestStretch, SearchedRun} from '@/plans/fastestStretch';
import {CheckBox} from '@/ui/CheckBox';
import {Cell, Table} from '@/ui/Table';
import {Text} from '@/ui/Text';
import {space, TOUCH, useFontSize} from '@/ui/theme';
import {boxStyles} from './boxStyles';
import {CloseMark} from './CloseMark';
import type {ChartProps} from './chartProps';
import {fastestStretches} from './stretches';
import {useSwitch} from './useSwitch';
import {VdotBadge, VdotTables} from './VdotTables';

type FastTimeProps = SearchedRun &
  ChartProps<'fast_time' | 'vdot_time' | 'fast_time_include_rest'> & {
    /** Laps are named by their group as well: "2-3/5". */
    needGroupNo?: boolean;
    /** Above 0 the user may let rests count. */
    totalRestSecond?: number;
  };

/** The fastest stretches of a run, and what its VDOT promises. Give it a new key when the laps have changed. */
export function FastTime(props: FastTimeProps) {
  const {settings, needGroupNo, totalRestSecond = 0, isPhotoing} = props;
  const fontSize = useFontSize();
  const [isShown, setShown] = useState(settings.fast_time);
  const [showsVdot, flipVdot] = useSwitch(settings, 'vdot_time');
  const [includeRest, flipRest] = useSwitch(settings, 'fast_time_include_rest');
  const found = useMemo(
    () => isShown && fastestStretches(props, {groupLabels: needGroupNo, includeRest}),
    [includeRest],
  );
  if (!isShown || !found) return null;
  const {stretches, best} = found;
  return (
    <>
      <View style={boxStyles.box}>
        <View style={boxStyles.head}>
          <Text size={12} style={boxStyles.title}>
            本次最快
          </Text>
          {!isPhotoing && <CloseMark onPress={() => setShown(false)} />}
          <View style={styles.gap} />
          {!isPhotoing && totalRestSecond > 0 && (
            <CheckBox
              label="包含休息时间"
              checked={includeRest}
              onPress={flipRest}
              fontSize={fontSize(10)}
              height={TOUCH}
              marginLeftOfLabel={space.xs}
            />
          )}
          {best && !showsVdot && <VdotBadge vdot={best.vot} isOpen={false} onPress={flipVdot} />}
        </View>
        <Table
          columns={[1, 1, 1, 1.2]}
          head={['', '时间', '配速', '分段范围']}
          rows={stretches.map(({name, time, pace, from, to}) => [
            name,
            time,
            pace,
            <Range key={name} from={from} to={to} />,
          ])}
        />
      </View>
      {best && showsVdot && <VdotTables vdot={best} onClose={flipVdot} />}
    </>
  );
}

/** Where there is no room for a line, it breaks between the two ends. */
const Range = ({from, to}: Pick<FastestStretch, 'from' | 'to'>) => (
  <View style={styles.range}>
    <Cell size={11} text={`${from} `} />
    {to !== '' && <Cell size={11} text={`～ ${to}`} />}
  </View>
);

const styles = StyleSheet.create({
  gap: {flex: 1},
  range: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'baseline'},
});
