/*
 * Draws a track and in it a bar whose length follows `part`.
 */
import {View} from 'react-native';
import {color, palette} from './theme';

type ProgressBarProps = {
  /** 0 to 1 */
  part: number;
  width: number;
  barColor?: string;
  trackColor?: string;
};

/**
 * A part of 0.25 in a width of 200 gives a bar of 50; parts above 1 fill the track.
 */
export const ProgressBar = ({
  part,
  width,
  barColor = color.myPaceInput.btn1,
  trackColor = palette.hairline,
}: ProgressBarProps) => (
  <View
    role="progressbar"
    aria-valuenow={Math.round(part * 100)}
    style={{width, height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: trackColor}}
  >
    <View style={{width: width * Math.min(1, part), height: 8, backgroundColor: barColor}} />
  </View>
);
