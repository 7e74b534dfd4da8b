import {type ReactNode, useEffect, useRef, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useWindow} from './window';

type PagerProps = {
  pages: readonly ReactNode[];
  inFront: number;
  /** Takes the page that was swiped to the front; without it nothing can be swiped. */
  onSwipe?: (page: number) => void;
  makesAll?: boolean;
};

/** One page at a time. */
export const Pager = ({onSwipe, ...props}: PagerProps) =>
  onSwipe ? <SwipedPages {...props} onSwipe={onSwipe} /> : <StillPages {...props} />;

/** The pages that have been in front, or beside it. */
function useMade(inFront: number, beside: number) {
  const made = useRef(new Set<number>()).current;
  for (let page = inFront - beside; page <= inFront + beside; page++) made.add(page);
  return made;
}

function StillPages({pages, inFront, makesAll = false}: PagerProps) {
  const made = useMade(inFront, makesAll ? pages.length : 0);
  return pages.map(
    (page, index) =>
      made.has(index) && (
        // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
        <View key={index} style={index === inFront ? styles.page : styles.hidden}>
          {page}
        </View>
      ),
  );
}

function SwipedPages({pages, inFront, onSwipe, makesAll}: PagerProps & {onSwipe: (page: number) => void}) {
  const made = useMade(inFront, makesAll ? pages.length : 1);
  const scroll = useRef<ScrollView>(null);
  const shown = useRef(inFront);
  // Lists in a page need its height: without one they draw all their rows.
  const [{width, height}, setSize] = useState(useWindow());
  const [contentWidth, setContentWidth] = useState(0);

  function show() {
    shown.current = inFront;
    scroll.current?.scrollTo({x: inFront * width, animated: false});
  }
  useEffect(show, [contentWidth]);
  useEffect(() => {
    if (shown.current !== inFront) show();
  }, [inFront]);

  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}
      onContentSizeChange={setContentWidth}
      onScroll={({nativeEvent}) => {
        const page = Math.round(nativeEvent.contentOffset.x / width);
        if (page === shown.current || !(page in pages)) return;
        shown.current = page;
        onSwipe(page);
      }}
      style={styles.page}
    >
      {pages.map((page, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
        <View key={index} style={{width, height}}>
          {made.has(index) && page}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({page: {flex: 1}, hidden: {display: 'none'}});
