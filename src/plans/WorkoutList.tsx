import {memo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {savedWorkouts} from '@/records/lists';
import {useStoredList} from '@/shell/storedList';
import type {GenericPlan} from '@/types/catalog';
import {DraggedList} from '@/ui/DraggedList';
import {EmptyBox} from '@/ui/EmptyBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {deleteSavedWorkout, loadSample, moveSavedWorkout} from './savedWorkouts';
import {summaryOf} from './workoutSummary';

/** The workouts without a date: opened, swiped away, dragged into another order. */
export function WorkoutList({onOpen}: {onOpen: (workout: GenericPlan) => void}) {
  const {rows, state} = useStoredList(savedWorkouts);
  if (rows.length === 0) return state === 'read' && <NoWorkouts />;
  return (
    <SwipeArea style={styles.area}>
      <DraggedList onMove={async (from, to) => (await moveSavedWorkout(from, to)) === 0}>
        {rows.map(workout => (
          <SavedWorkout key={workout.key} workout={workout} onOpen={onOpen} />
        ))}
      </DraggedList>
    </SwipeArea>
  );
}

type SavedWorkoutProps = {workout: GenericPlan; onOpen: (workout: GenericPlan) => void};

const SavedWorkout = memo(function SavedWorkout({workout, onOpen}: SavedWorkoutProps) {
  function remove() {
    closeSwipedRow();
    deleteSavedWorkout(workout.key);
  }
  return (
    <SwipeRow
      width={70}
      buttons={<SwipeButton label="删除" background={color.zizEdit.hiddenRow.delBg} onPress={remove} />}
    >
      <Pressable
        role="button"
        aria-label={workout.name}
        onPress={() => onOpen(workout)}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
      >
        <Text size={14} style={styles.name}>
          {workout.name}
        </Text>
        <View style={styles.summary}>
          {summaryOf(workout).map(({what, pace}, line) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
            <View key={line} style={styles.line}>
              <Text size={11} style={styles.what}>
                {what}
              </Text>
              {pace !== '' && (
                <Text size={11} style={styles.pace}>
                  {pace}
                </Text>
              )}
            </View>
          ))}
        </View>
        <Icon name="Entypo/chevron-right" color={palette.off} />
      </Pressable>
    </SwipeRow>
  );
});

const NoWorkouts = () => (
  <>
    <EmptyBox isCentered text={'没有泛用计划\r\n请点击右上角+，创建并保存计划\r\n也可导入计划样本'} />
    <View style={styles.samples}>
      <GradientButton
        icon="MaterialCommunityIcons/download"
        label=" 计划样本"
        height={TOUCH}
        onPress={loadSample}
      />
    </View>
  </>
);

const styles = StyleSheet.create({
  area: {flex: 1},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 56,
    padding: space.m,
    paddingRight: space.xs,
    backgroundColor: palette.surface,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  pressed: {backgroundColor: palette.raised},
  name: {flex: 1, minWidth: 0, color: palette.ink},
  summary: {flex: 1.3, minWidth: 0},
  line: {flexDirection: 'row', gap: space.s},
  what: {flex: 1.6, color: palette.muted},
  pace: {flex: 1, color: palette.accent},
  samples: {marginHorizontal: space.m},
});
