import {type ReactNode, useEffect, useRef, useState} from 'react';
import {type LayoutRectangle, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {Pager} from './Pager';
import {Text} from './Text';
import {color, space, TOUCH} from './theme';

export type Tab = {title: string; page: ReactNode};

type TabsProps = {
  tabs: readonly Tab[];
  /** The tab in front at first. */
  first?: number;
  onChange?: (tab: number) => void;
  /** Pages also change when they are swiped. */
  canSwipe?: boolean;
  /** The bar lies under the pages. */
  barBelow?: boolean;
  /** All pages are made at once. */
  makesAll?: boolean;
};

/** Pages with a bar of their titles. A page is made when it first comes to the front, and keeps its state from then on. */
export function Tabs({
  tabs,
  first = 0,
  onChange,
  canSwipe = false,
  barBelow = false,
  makesAll = false,
}: TabsProps) {
  const [chosen, setChosen] = useState(first);
  const inFront = Math.min(chosen, tabs.length - 1);

  function choose(tab: number) {
    if (tab === inFront) return;
    setChosen(tab);
    onChange?.(tab);
  }

  return (
    <View style={[styles.tabs, barBelow && styles.upsideDown]}>
      <TabBar titles={tabs.map(({title}) => title)} inFront={inFront} onChoose={choose} />
      <Pager
        pages={tabs.map(({page}) => page)}
        inFront={inFront}
        onSwipe={canSwipe ? choose : undefined}
        makesAll={makesAll}
      />
    </View>
  );
}

type TabBarProps = {titles: readonly string[]; inFront: number; onChoose: (tab: number) => void};

/** The titles share the width; when they are too long for it, the bar scrolls. */
function TabBar({titles, inFront, onChoose}: TabBarProps) {
  const bar = useRef<ScrollView>(null);
  const places = useRef<LayoutRectangle[]>([]);
  useEffect(() => {
    const place = places.current[inFront];
    if (place) bar.current?.scrollTo({x: place.x - place.width / 2});
  }, [inFront]);

  return (
    <ScrollView
      ref={bar}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.bar}
      contentContainerStyle={styles.titles}
    >
      {titles.map((title, tab) => (
        <Pressable
          // biome-ignore lint/suspicious/noArrayIndexKey: a title may change, its place doesn't
          key={tab}
          role="tab"
          aria-selected={tab === inFront}
          onPress={() => onChoose(tab)}
          onLayout={({nativeEvent}) => {
            places.current[tab] = nativeEvent.layout;
          }}
          style={[styles.title, tab === inFront && styles.titleInFront]}
        >
          <Text size={13} numberOfLines={1} style={tab === inFront ? styles.textInFront : styles.text}>
            {title}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const {bg, activeText, inactiveText, border} = color.topic.tabBar;

const styles = StyleSheet.create({
  tabs: {flex: 1},
  upsideDown: {flexDirection: 'column-reverse'},
  bar: {flexGrow: 0, flexShrink: 0, backgroundColor: bg},
  titles: {flexGrow: 1},
  title: {
    flexGrow: 1,
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  titleInFront: {borderColor: border},
  text: {color: inactiveText},
  textInFront: {color: activeText, fontWeight: '600'},
});
