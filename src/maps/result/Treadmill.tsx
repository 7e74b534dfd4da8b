import Svg, {Circle, Path} from 'react-native-svg';

/** A runner on a treadmill, in place of a track. */
export const Treadmill = () => (
  <Svg width={220} height={170} viewBox="0 0 220 170">
    <Path d="M30 150 H170" stroke="#268acd" strokeWidth={12} strokeLinecap="round" />
    <Path
      d="M165 148 L188 62 M172 66 H196"
      stroke="#268acd"
      strokeWidth={8}
      strokeLinecap="round"
      fill="none"
    />
    <Circle cx={112} cy={32} r={13} fill="pink" />
    <Path
      d="M106 52 L94 92 M94 92 L118 108 L108 138 M94 92 L76 116 L50 112 M104 58 L126 74 L144 64 M104 58 L82 62 L72 82"
      stroke="pink"
      strokeWidth={11}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </Svg>
);
