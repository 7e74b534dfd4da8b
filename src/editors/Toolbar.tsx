/*
 * Draws one line of tool buttons that act on the list of rows or on the workout as a whole. It
 * keeps no state: the flags in the props decide icons, labels and what is disabled, and each press
 * goes straight to a callback. The button size is worked out from the window so that the tools fit
 * side by side.
 */
import {StyleSheet, View} from 'react-native';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import type {IconName} from '@/ui/Icon';
import {palette, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';

type ToolbarProps = {
  hasDistance: boolean;
  isBlockOpen: boolean;
  isTreadmill: boolean;
  /** A running workout is changed: it can be neither saved nor shared. */
  midRun: boolean;
  /** The editor was opened to save a workout. */
  isForSaving: boolean;
  onInsert: () => void;
  /**
   * Two buttons share this callback: true adds a row run by time, false one run by distance.
   */
  onAdd: (isTimed: boolean) => void;
  onDelete: () => void;
  onRepeat: () => void;
  onTreadmill: () => void;
  onSave: () => void;
  onCopy: () => void;
  onReload: () => void;
};

/**
 * help is the label and also the React key, so no two tools may have the same one.
 */
type Tool = {help: string; icon: IconName; onPress: () => void; disabled?: boolean; iconColor?: string};

const GAP = 3;
const WIDEST = 35;

/** What changes the list of rows as a whole. */
export function Toolbar(props: ToolbarProps) {
  const {hasDistance, isBlockOpen, isTreadmill, midRun, isForSaving, onAdd} = props;
  const {width} = useWindow();
  // Save needs no distance, as a day without running can be saved too, but copy does. An open
  // repeat block stops both, since its end is still missing.
  const tools: Tool[] = [
    {help: 'insert', icon: 'MaterialCommunityIcons/playlist-plus', onPress: props.onInsert},
    {help: '距离', icon: 'Entypo/plus', onPress: () => onAdd(false)},
    {help: '时间', icon: 'MaterialCommunityIcons/clock-plus-outline', onPress: () => onAdd(true)},
    {help: 'delete', icon: 'Entypo/minus', onPress: props.onDelete},
    {
      help: 'repeat',
      icon: `MaterialCommunityIcons/repeat${isBlockOpen ? '-off' : ''}`,
      onPress: props.onRepeat,
    },
    {
      help: isTreadmill ? '路面' : '跑步机',
      icon: `MaterialCommunityIcons/${isTreadmill ? 'road-variant' : 'run'}`,
      disabled: midRun,
      onPress: props.onTreadmill,
    },
    {
      help: 'save',
      icon: 'MaterialCommunityIcons/content-save',
      iconColor: isForSaving ? palette.accent : undefined,
      disabled: midRun || isBlockOpen,
      onPress: props.onSave,
    },
    {
      help: 'copy',
      icon: 'MaterialCommunityIcons/content-copy',
      disabled: midRun || isBlockOpen || !hasDistance,
      onPress: props.onCopy,
    },
    {help: 'reload', icon: 'MaterialCommunityIcons/reload', onPress: props.onReload},
  ];
  // Each of the nine tools gets an equal share less the gap. A width of 320 gives floor(314 / 9) -
  // 3 = 31; at 360 the result would be 36, and WIDEST holds it at 35.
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
