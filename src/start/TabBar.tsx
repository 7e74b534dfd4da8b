import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {useEffect, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isIOS} from '@/platform/system';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, useFontSize} from '@/ui/theme';

const ICON = 24;

const icons: Record<string, {name: IconName; size?: number}> = {
  工具: {name: 'Ionicons/calculator'},
  统计: {name: 'Foundation/graph-bar'},
  跑步: {name: 'MaterialCommunityIcons/run'},
  数据: {name: 'FontAwesome/list-ul', size: ICON - 5},
  信息: {name: 'MaterialCommunityIcons/information-variant'},
};

/** The labels stand closer to the icons than the library's own bar allows, so that large ones fit. */
export function TabBar({state, navigation}: BottomTabBarProps) {
  const fontSize = useFontSize();
  const {bottom} = useSafeAreaInsets();
  // The navigator notes its first tab in an effect, after it has been drawn, and would undo a press that came before.
  // What an effect of the press itself does always comes later.
  const [pressed, setPressed] = useState<{name: string}>();
  useEffect(() => {
    if (pressed) navigation.navigate(pressed.name);
  }, [pressed]);
  // The home indicator of iPhones may lie over the bar's edge.
  const below = isIOS ? Math.min(bottom, 15) : bottom;
  const label = {fontSize: fontSize(14), lineHeight: Math.ceil(fontSize(14) * 1.25)};
  return (
    <View role="tablist" style={[styles.bar, {paddingBottom: below}]}>
      {state.routes.map(({key, name}, index) => {
        const focused = index === state.index;
        const tint = focused ? color.mainTab.activeFont : color.mainTab.inactiveFont;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-label={name}
            aria-selected={focused}
            onPress={() => setPressed({name})}
            style={styles.tab}
          >
            <View style={styles.icon}>
              <Icon size={ICON} {...icons[name]} color={tint} />
            </View>
            <Text style={[label, {color: tint}]}>{name}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: color.appTitle.background},
  tab: {flex: 1, minHeight: 50, alignItems: 'center', justifyContent: 'center', paddingVertical: 3},
  icon: {height: ICON, justifyContent: 'center'},
});
