import {LinearGradient} from 'expo-linear-gradient';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import type {Course} from './courses';

type OneCourseProps = {
  course: Course;
  /** In the list from which a plan is made: everything there is for running, and nothing needs explaining. */
  isPlan: boolean;
  onPress: () => void;
};

export function OneCourse({course: {title, subTitle, icon, colors}, isPlan, onPress}: OneCourseProps) {
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <LinearGradient colors={colors} style={styles.picture}>
        <Icon name={icon} size={30} color={palette.onAccent} />
      </LinearGradient>
      <View style={styles.texts}>
        <Text size={15} style={styles.title}>
          {isPlan ? title.replace('跑步 -', ' ') : title}
        </Text>
        {!isPlan && (
          <Text size={11} style={styles.subTitle}>
            {subTitle}
          </Text>
        )}
      </View>
      <Icon name="Entypo/chevron-right" color={palette.off} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingVertical: space.m,
    paddingLeft: space.l,
    paddingRight: space.s,
    backgroundColor: palette.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.info.border,
  },
  pressed: {backgroundColor: color.zizSelect.planBg},
  picture: {width: 50, height: 50, borderRadius: 12, alignItems: 'center', justifyContent: 'center'},
  texts: {flex: 1, gap: 2},
  title: {color: color.topic.title},
  subTitle: {color: color.topic.subTitle},
});
