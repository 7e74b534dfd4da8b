/*
 * Draws the actions of a detail screen as a row of round buttons with labels beneath. The caller
 * decides which actions there are and in which order; nothing is kept here.
 */
import {Pressable, StyleSheet} from 'react-native';
import {Disc} from '@/ui/Disc';
import type {IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, fixedFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';

export type DetailAction = {
  /**
   * Has to be unique within the row, since it is also the key. It may hold line breaks and
   * padding: '分享\n 图片' is shown in two lines without the indent and read aloud as '分享图片'.
   */
  label: string;
  icon: IconName;
  iconColor?: string;
  /** Takes something away for good, or gives it out of hand. */
  isRemoving?: boolean;
  onPress: () => void;
};

/** What can be done with a result, in one row. */
export function ActionBar({actions}: {actions: DetailAction[]}) {
  // As the least width of the content it spreads a few buttons over the whole window, while more
  // of them make the row scroll.
  const {width} = useWindow();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={[styles.row, {minWidth: width}]}
    >
      {actions.map(({label, icon, iconColor, isRemoving, onPress}) => (
        <Pressable
          key={label}
          role="button"
          aria-label={label.replace(/\s/g, '')}
          onPress={onPress}
          style={({pressed}) => [styles.action, pressed && styles.pressed]}
        >
          <Disc
            size={35}
            icon={icon}
            iconSize={18}
            iconColor={iconColor}
            bgColorArray={[isRemoving ? btn3 : btn1]}
          />
          <Text style={styles.label}>{label.replace(/^\s+/gm, '')}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const {btn1, btn3} = color.zizDetail;

/**
 * Without `flexGrow: 0` the scroll view could grow beyond its 70 points where there is room.
 */
const styles = StyleSheet.create({
  bar: {height: 70, flexGrow: 0},
  row: {paddingHorizontal: 10, justifyContent: 'space-evenly'},
  action: {minWidth: 52, alignItems: 'center', gap: 2},
  pressed: {opacity: 0.6},
  label: {fontSize: fixedFontSize(9), textAlign: 'center'},
});
