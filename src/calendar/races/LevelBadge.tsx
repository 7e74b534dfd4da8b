import Svg, {Circle, Path} from 'react-native-svg';
import type {RaceLevel} from './raceLevels';

const COLORS: Record<RaceLevel, [ring: string, star: string]> = {
  platinum: ['#7D8CA3', '#E8EEF7'],
  gold: ['#C9971C', '#FFE9A8'],
  elite: ['#2E6DB4', '#CFE4FF'],
  label: ['#4F8A57', '#D5F0D8'],
};
const NAMES: Record<RaceLevel, string> = {platinum: '白金标', gold: '金标', elite: '精英', label: '标牌'};

/** The label of a race: the more it is worth, the brighter its star. */
export function LevelBadge({level, size}: {level: RaceLevel; size: number}) {
  const [ring, star] = COLORS[level];
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-label={NAMES[level]}>
      <Circle cx={12} cy={12} r={11} fill={ring} />
      <Path d="M12 4.5l2.2 4.8 5.2.6-3.9 3.5 1.1 5.1L12 15.9l-4.6 2.6 1.1-5.1-3.9-3.5 5.2-.6z" fill={star} />
    </Svg>
  );
}
