import {useNavigation} from '@react-navigation/native';
import {Pressable, StatusBar, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Icon, type IconName} from './Icon';
import {Text} from './Text';
import {color, TOUCH} from './theme';

const HEIGHT = 35;
const ICON = 20;

/** A button of the title bar; `label` is its name for screen readers. */
export type TitleButton = {icon: IconName; label: string; onPress: () => void; size?: number; color?: string};

type AppTitleProps = {
  title?: string;
  backgroundColor?: string;
  /** Leaves the screen unless told otherwise; `false` draws none. */
  back?: Partial<TitleButton> | false;
  back2?: TitleButton | false;
  next2?: TitleButton | false;
  next?: TitleButton | false;
  onTitlePress?: () => void;
};

/**
 * Takes the screen off the stack, if it is in front: who leaves after an answer may find another screen there, such as that
 * of a run.
 */
export function useLeave() {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused() && navigation.canGoBack()) navigation.goBack();
  };
}

/** The bar on top of a screen. Empty places keep the title in the middle whatever buttons are shown. */
export function AppTitle({
  title = 'Stridon',
  backgroundColor = color.appTitle.background,
  back = {},
  back2,
  next2,
  next,
  onTitlePress,
}: AppTitleProps) {
  const leave = useLeave();
  const {top} = useSafeAreaInsets();
  const second = Boolean(back2 || next2);
  return (
    <View style={{backgroundColor, paddingTop: top}}>
      <StatusBar barStyle={backgroundColor === color.zizRun.bg ? 'light-content' : 'default'} />
      <View style={styles.bar}>
        <Place button={back && {icon: 'Entypo/chevron-left', label: '返回', onPress: leave, ...back}} />
        {second && <Place button={back2} />}
        <Text
          title
          role="heading"
          numberOfLines={1}
          onPress={onTitlePress}
          style={[styles.title, title === 'Stridon' && styles.name]}
        >
          {title}
        </Text>
        {second && <Place button={next2} />}
        <Place button={next} />
      </View>
    </View>
  );
}

function Place({button}: {button?: TitleButton | false}) {
  if (!button) return <View style={styles.place} />;
  return (
    <Pressable
      role="button"
      aria-label={button.label}
      hitSlop={{top: TOUCH - HEIGHT}}
      onPress={button.onPress}
      style={({pressed}) => [styles.place, pressed && styles.pressed]}
    >
      <Icon
        name={button.icon}
        size={Math.min(button.size ?? ICON, ICON)}
        color={button.color ?? color.appTitle.fontColor}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {height: HEIGHT, flexDirection: 'row', alignItems: 'center'},
  place: {width: TOUCH, height: HEIGHT, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.5},
  title: {flex: 1, textAlign: 'center', fontSize: 14, color: color.appTitle.fontColor},
  name: {fontSize: 22},
});
