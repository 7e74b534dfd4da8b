import {StyleSheet, View} from 'react-native';
import {ButtonWithHelp} from '../ui/ButtonWithHelp';
import type {IconName} from '../ui/Icon';
import {space} from '../ui/theme';
import {useWindow} from '../ui/window';

export type Tool = {
  help: string;
  icon: IconName;
  onPress: () => void;
  disabled?: boolean;
  iconColor?: string;
};

const GAP = 3;
const WIDEST = 35;

/** A line of small buttons with their names under them, as wide as the window has room for. */
export function Toolbar({tools}: {tools: readonly Tool[]}) {
  const {width} = useWindow();
  const btnSize = Math.min(WIDEST, Math.floor((width - 2 * GAP) / tools.length) - GAP);
  return (
    <View style={styles.bar}>
      {tools.map(tool => (
        <ButtonWithHelp key={tool.help} {...tool} btnSize={btnSize} showHelp />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: space.xs},
});
