import {type ReactElement, type ReactNode, useState} from 'react';
import {View} from 'react-native';
import Animated, {useAnimatedRef} from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import {useMoved} from './useMoved';

type DraggedRowsProps = {
  /** The rows, with keys of their own. */
  children: readonly ReactElement[];
  /** A row was dropped at another place. Answers whether it may stay there. */
  onMove: (from: number, to: number) => boolean | Promise<boolean>;
  header?: ReactNode;
  footer?: ReactNode;
};

/** Milliseconds that a finger rests on a row before it can be dragged. */
const HOLD = 400;

/** The list itself, with the code that follows the finger. */
export function DraggedRows({children, onMove, header, footer}: DraggedRowsProps) {
  const scroll = useAnimatedRef<Animated.ScrollView>();
  const movement = useMoved();
  const [refused, setRefused] = useState(0);

  async function drop(from: number, to: number) {
    movement.end();
    if (from !== to && !(await onMove(from, to))) setRefused(count => count + 1);
  }

  return (
    <Animated.ScrollView ref={scroll} keyboardShouldPersistTaps="handled">
      {header}
      <View ref={movement.area}>
        <Sortable.Grid
          // It keeps the order of its last drop until it is made anew.
          key={refused}
          columns={1}
          data={[...children]}
          keyExtractor={row => String(row.key)}
          renderItem={({item: row}) => row}
          scrollableRef={scroll}
          overDrag="vertical"
          dragActivationDelay={HOLD}
          activeItemScale={1.03}
          onDragStart={movement.begin}
          onDragEnd={({fromIndex, toIndex}) => void drop(fromIndex, toIndex)}
        />
      </View>
      {footer}
    </Animated.ScrollView>
  );
}
