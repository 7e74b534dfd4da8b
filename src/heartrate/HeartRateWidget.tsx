import {Pressable, StyleSheet, View} from 'react-native';
import {zoneOf} from '@/records/heartRate/zones';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings, useSettings} from '@/shell/settings';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color as colors, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {heartRate, useHeartRate} from './heartRate';
import {effortOf} from './reserve';
import {StrapPicker} from './StrapPicker';

type HeartRateWidgetProps = {
  /** A tap while there is a reading. Without one, or without this, a tap opens the list of straps. */
  onClick?: () => void;
  /** Heart rate was switched off by a long press. */
  refreshCallbackBySetting?: () => void;
  /** Small, for a row of cells: the heart is as high as the labels of the others. */
  labelHeight?: number;
  /** The icon stands beside the figure. */
  isRow?: boolean;
  color?: string;
};

/** The runner's heart rate, while it is on for runs. */
export const HeartRateWidget = (props: HeartRateWidgetProps) =>
  useSettings().heartRate_running && <HeartRateFigure {...props} />;

/** The same, whether it is on or not. */
export function HeartRateFigure({
  onClick,
  refreshCallbackBySetting,
  labelHeight,
  isRow = false,
  color = colors.zizRun.font,
}: HeartRateWidgetProps) {
  const simple = labelHeight !== undefined;
  const settings = useSettings();
  const {bpm, beats} = useHeartRate();
  const isNarrow = useWindow().width <= 320;
  const isBigBeat = beats % 2 === 0;
  const zone = bpm ? settings.zone[zoneOf(bpm, settings.zone)] : undefined;

  const tap = () => {
    if (bpm !== null && onClick) onClick();
    else if (settings.heartRate_source === 'BLE') heartRate.openPicker();
  };
  const switchOff = () => {
    heartRate.closePicker();
    changeSettings({heartRate_running: !GlobalState.config.heartRate_running});
    refreshCallbackBySetting?.();
  };

  const value = bpm ?? '---';
  const heart = (
    <Heart
      size={(isBigBeat ? BIG : SMALL) - (simple ? 10 : 0)}
      height={labelHeight}
      color={zone?.color ?? color}
      isFilled={isBigBeat && bpm !== null}
    />
  );
  return (
    <>
      <Pressable
        role="button"
        aria-label={`心率 ${value}`}
        onPress={tap}
        onLongPress={switchOff}
        style={[styles.widget, simple && styles.simple, (isRow || isNarrow) && !simple && styles.row]}
      >
        {simple ? (
          <>
            <Text title style={[styles.small, {color}]}>
              {value}
            </Text>
            {heart}
          </>
        ) : (
          <>
            <View style={styles.row}>
              {heart}
              {!isRow && !isNarrow && zone && (
                <Text size={15} style={styles.zone}>
                  {' '}
                  {zone.name}
                </Text>
              )}
            </View>
            <Text title size={isNarrow ? 30 : 40} style={{color}}>
              {isBigBeat || bpm === null ? value : effortOf(bpm, settings)}
            </Text>
          </>
        )}
      </Pressable>
      <StrapPicker closesByItself={!!onClick} onSwitchOff={switchOff} />
    </>
  );
}

const BIG = 25;
const SMALL = 20;

type HeartProps = {size: number; height?: number; color: string; isFilled: boolean};

/** The line of the beat over a white heart; its place stays the same while it beats. */
const Heart = ({size, height = 28, color, isFilled}: HeartProps) => (
  <View style={[styles.heart, {height}]}>
    {isFilled && (
      <View style={styles.behind}>
        <Icon name="FontAwesome/heart" size={size + 2} color="white" />
      </View>
    )}
    <Icon name="FontAwesome/heartbeat" size={size} color={color} />
  </View>
);

const styles = StyleSheet.create({
  widget: {
    width: 120,
    minHeight: TOUCH,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  row: {flexDirection: 'row', alignItems: 'center'},
  zone: {color: 'white'},
  // As wide as the cell that it stands in.
  simple: {width: '100%'},
  small: {fontSize: 28, lineHeight: 33},
  heart: {width: 32, alignItems: 'center', justifyContent: 'center'},
  behind: {position: 'absolute'},
});
