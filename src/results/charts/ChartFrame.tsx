import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {CheckBox} from '@/ui/CheckBox';
import {Chart, type ChartProps as Drawing} from '@/ui/chart';
import {Text} from '@/ui/Text';
import {color, space, TOUCH, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {boxStyles} from './boxStyles';
import type {ChartSize} from './chartProps';
import {TwoPartSwitch} from './TwoPartSwitch';

type ChartFrameProps = ChartSize & {
  /** A text, or what stands in its place. */
  title: ReactNode;
  /** A control beside the title. */
  above?: ReactNode;
  /** For charts that run by lap number or by distance. */
  axis?: {byDistance: boolean; flip: () => void};
  /** What may be written on the lines. */
  labels: {name: string; isOn: boolean; flip: () => void}[];
  isPhotoing?: boolean;
  chart: Omit<Drawing, keyof ChartSize>;
};

/** A chart in its box, with the controls around it. */
export function ChartFrame({
  title,
  above,
  axis,
  labels,
  isPhotoing,
  chart,
  height = 200,
  width,
}: ChartFrameProps) {
  const window = useWindow();
  const fontSize = useFontSize();
  return (
    <View style={boxStyles.box}>
      <View style={styles.row}>
        {typeof title === 'string' ? (
          <Text size={11} numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        ) : (
          title
        )}
        {above}
      </View>
      <View style={styles.chart}>
        <Chart {...chart} width={(width ?? window.width) - 15} height={isPhotoing ? height - 10 : height} />
      </View>
      <View style={styles.row}>
        {axis && (
          <TwoPartSwitch
            parts={['距离', '分段']}
            inForce={axis.byDistance ? '距离' : '分段'}
            onPress={axis.flip}
          />
        )}
        {!isPhotoing && (
          <View style={styles.labels}>
            {labels.map(({name, isOn, flip}) => (
              <CheckBox
                key={name}
                label={name}
                checked={isOn}
                onPress={flip}
                height={TOUCH}
                fontSize={fontSize(10)}
                marginLeftOfLabel={space.xs}
              />
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: TOUCH,
    paddingHorizontal: space.s,
    gap: space.s,
  },
  title: {flexShrink: 1, color: color.zizDetail.hightLightFont},
  // The free edges of the chart lend room to the touch areas above and below.
  chart: {alignItems: 'center', marginVertical: -space.s, pointerEvents: 'none'},
  labels: {flex: 1, flexDirection: 'row', justifyContent: 'center', gap: space.l},
});
