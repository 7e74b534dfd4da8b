import {StyleSheet} from 'react-native';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {Text} from '@/ui/Text';
import {color} from '@/ui/theme';

type BigClockProps = {second: number; fontSize: number; label?: string};

/** A clock to be read at arm's length. Its hours stand small in front, so that the rest stays big. */
export function BigClock({second, fontSize, label}: BigClockProps) {
  const whole = Math.max(0, Math.round(second));
  const hours = Math.floor(whole / 3600);
  return (
    <Text title numberOfLines={1} style={[styles.clock, {fontSize, lineHeight: fontSize * 1.2}]}>
      {label && <Text style={{fontSize: fontSize * 0.3}}>{label} </Text>}
      {hours > 0 && <Text style={{fontSize: fontSize * 0.5}}>{hours}:</Text>}
      {ToPaceFormat(whole % 3600)}
    </Text>
  );
}

const styles = StyleSheet.create({clock: {textAlign: 'center', color: color.zizRun.font}});
