/*
 * Draws one row of the workout table, either as an end of a repeat block or as a stretch to run
 * with its editable fields. The cells keep no copy of the row: typed digits are parsed, then
 * passed to edit with one of the setters from rows, and the new values come back through the
 * props. Fields take their common props from useFields and their sizes from useRowLook and
 * columns, which keeps the cells of all rows in line. The one piece of local state is whether the
 * distance is typed or picked.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {GetSecondByTime, GetSpeedBySecond, isEmpty, ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {TypedField} from '@/shell/TypedField';
import {typedNumber, typedPace, typedTime} from '@/shell/typing';
import {DropDown} from '@/ui/DropDown';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {columns, ROW_HEIGHT, useRowLook} from './columns';
import {NamedPace} from './NamedPace';
import {setDistance, setPace, setPlanTime, setRest} from './rows';
import {type RowProps, useFields} from './useFields';

/**
 * Stands last in the list of distances and is compared with the picked item, so it must not look
 * like a number of metres.
 */
const FREE = '任意输入';
/**
 * Kept as text because the drop-down compares and returns text; choose turns the pick into a
 * number. 0 makes a row without running.
 */
const DISTANCES = '0 100 200 400 600 800 1000 1200 1500 1600 2000 3000 4000 5000'.split(' ');
const ALL_DISTANCES =
  '0 100 200 250 400 500 600 750 800 1000 1200 1230 1250 1500 1600 2000 3000 4000 5000'.split(' ');

/** A row of a workout: repetitions, distance, pace, time and rest, or one end of a repeat block. */
export function TrainRow(props: RowProps) {
  const {row, isMarked, disabled} = props;
  return (
    <View>
      {row.repeatStart || row.repeatEnd ? <Marker {...props} /> : <Run {...props} />}
      {isMarked && !disabled && (
        <Text style={styles.mark} selectable={false}>
          {'insert ->'}
        </Text>
      )}
    </View>
  );
}

function Marker(props: RowProps) {
  const {row} = props;
  // count holds the ready props of the repetitions field, which Marker and Run share. For a marker
  // the number means how often the block is run.
  const {count} = useFields(props);
  const {fontSize} = useRowLook(props);
  const word = {fontSize, color: palette.onAccent};
  return (
    <View style={[columns.row, styles.marker]}>
      <Text style={[columns.number, word]}>{(row.index ?? 0) + 1}.</Text>
      <Icon
        name={`MaterialCommunityIcons/repeat${row.repeatEnd ? '-off' : ''}`}
        size={16}
        color={palette.onAccent}
      />
      {row.repeatEnd ? (
        <Text style={word}>重复结束</Text>
      ) : (
        <>
          <Text style={word}>{'重复  '}</Text>
          <TypedField
            {...count}
            value={String(row.count)}
            style={[columns.count, styles.passes, {fontSize}]}
          />
          <Text style={word}>次</Text>
        </>
      )}
    </View>
  );
}

function Run(props: RowProps) {
  const {row, isTreadmill, m100, m200, m400, middleSplit = 200, pacing} = props;
  const {edit, shared, count} = useFields(props);
  const {fontSize, secondLine} = useRowLook(props);
  const {distance = 0, planTime = ''} = row;
  // A missing pace becomes 0, which leaves the treadmill speed blank.
  const second1k = Number(row.second1k ?? 0);
  // Gives the time for metres at the row's pace, or nothing if the row is shorter than from. At
  // 240 seconds per km, 100 m show 24 seconds. The middle column appears from 200 m on but counts
  // middleSplit: with 300 there it shows 72 seconds.
  const splitTime = (from: number, metres = from) =>
    distance < from ? '' : ToPaceFormat((second1k * metres) / 1000);
  const text = {fontSize, color: color.zizEdit.listText};

  // Built once and placed either within the line or below it, depending on whether secondLine is
  // 0. On a treadmill the speed replaces the split times.
  const splits = isTreadmill ? (
    <Text style={[columns.split, text]}>{distance > 0 && second1k > 0 && GetSpeedBySecond(second1k)}</Text>
  ) : (
    <>
      {m100 && <Text style={[columns.split, text]}>{splitTime(100)}</Text>}
      {m200 && <Text style={[columns.split, text]}>{splitTime(200, middleSplit)}</Text>}
      {m400 && <Text style={[columns.split, text]}>{splitTime(400)}</Text>}
    </>
  );

  // With distance 0 the repetitions, the star and the pace are blank and only the rest, or the
  // time of a timed row, can be typed. An empty view of the same width stands in for the pace
  // cell, else the cells after it would slide to the left.
  return (
    <View style={[styles.run, row.isRepeat && styles.inBlock, !shared.editable && styles.fixed]}>
      <View style={[columns.row, styles.fields]}>
        <Text style={[columns.number, text, {color: color.zizEdit.no}]}>{(row.index ?? 0) + 1}.</Text>
        <TypedField
          {...count}
          value={distance > 0 ? String(row.count) : ''}
          editable={shared.editable && distance > 0}
          style={[columns.count, {fontSize}]}
        />
        <Text style={[columns.times, text]}>{distance > 0 && '*'}</Text>
        {row.timeMode ? (
          <View style={[columns.distance, styles.timed]}>
            <Icon name="MaterialCommunityIcons/timer-outline" size={12} color={palette.muted} />
            <Text style={text}>{distance}</Text>
          </View>
        ) : (
          <Distance {...props} />
        )}
        {distance === 0 && <View style={pacing ? columns.namedPace : columns.pace} />}
        {distance > 0 && (pacing ? <NamedPace {...props} pacing={pacing} /> : <TypedPace {...props} />)}
        {!secondLine && splits}
        {row.timeMode ? (
          <TypedField
            {...shared}
            label="时间"
            value={planTime}
            maxLength={7}
            onType={digits => edit(same => setPlanTime(same, typedTime(digits)))}
            style={[columns.time, {fontSize}, GetSecondByTime(planTime) <= 60 && styles.fast]}
          />
        ) : (
          <Text style={[columns.time, text]}>{planTime !== '0:00' && planTime}</Text>
        )}
        <TypedField
          {...shared}
          label="休息"
          value={isEmpty(row.rest) ? '' : String(row.rest)}
          maxLength={3}
          onType={digits => edit(same => setRest(same, digits))}
          style={[columns.rest, {fontSize}]}
        />
      </View>
      {secondLine > 0 && <View style={[columns.secondLine, {height: secondLine}]}>{splits}</View>}
    </View>
  );
}

function TypedPace(props: RowProps) {
  const {row} = props;
  const {edit, shared} = useFields(props);
  const {fontSize} = useRowLook(props);
  return (
    <TypedField
      {...shared}
      label="配速"
      value={row.pace ?? ''}
      maxLength={4}
      maxDigits={3}
      onType={digits => {
        // While the digits don't make up a pace yet, the row keeps its old one. Three digits and
        // the colon account for the length of 4, as in 4:30.
        const typed = typedPace(digits);
        if (typed) edit(same => setPace(same, typed));
      }}
      style={[columns.pace, {fontSize}, Number(row.second1k) <= 180 && styles.fast]}
    />
  );
}

/** The distance from a list, or typed after the list's last choice. */
function Distance(props: RowProps) {
  const {row} = props;
  const {edit, shared} = useFields(props);
  // Belongs to this cell, not to the workout. Nothing here sets it back, so the typed field stays
  // until the cell is unmounted.
  const [isHand, setIsHand] = useState(false);
  const {fontSize} = useRowLook(props);
  // Picked and typed distances take the same path, so both are parsed and applied to the row
  // alike.
  const choose = (metres: string) => edit(same => setDistance(same, typedNumber(metres)));

  // The field opens with the current distance and takes the focus at once, so that typing can go
  // on without another tap.
  if (isHand) {
    return (
      <TypedField
        {...shared}
        label="距离"
        autoFocus
        value={String(row.distance)}
        maxLength={5}
        onType={choose}
        style={[columns.distance, {fontSize}]}
      />
    );
  }
  // A distance typed by hand, say 350, is still shown as the value here although the list doesn't
  // contain it.
  return (
    <DropDown
      label="距离"
      value={String(row.distance)}
      items={[...(GlobalState.config.isAdmin ? ALL_DISTANCES : DISTANCES), FREE]}
      disabled={!shared.editable}
      width={columns.distance.width}
      height={40}
      listWidth={100}
      fontSize={fontSize}
      onSelect={(_, item) => (item === FREE ? setIsHand(true) : choose(item))}
    />
  );
}

/**
 * A run row has a left border in its own background colour, and inBlock merely recolours it, so
 * rows don't shift when they join a block. The yellow of fast marks a typed pace of 180 seconds
 * per km or less and a typed time of 60 seconds or less. A missing second1k becomes NaN in that
 * comparison and stays unmarked.
 */
const styles = StyleSheet.create({
  run: {backgroundColor: palette.surface, borderLeftWidth: 4, borderLeftColor: palette.surface},
  fields: {height: ROW_HEIGHT},
  inBlock: {borderLeftColor: palette.block},
  fixed: {borderBottomWidth: 0.5, borderBottomColor: color.zizEdit.border},
  marker: {
    height: 30,
    gap: space.xs,
    backgroundColor: palette.block,
    borderLeftWidth: 4,
    borderLeftColor: palette.block,
  },
  passes: {flexGrow: 0, height: 28, color: palette.onAccent, backgroundColor: 'transparent'},
  mark: {position: 'absolute', top: 0, left: 2, fontSize: 9, lineHeight: 11, color: palette.accent},
  timed: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2},
  fast: {backgroundColor: 'yellow'},
});
