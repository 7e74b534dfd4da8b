/*
 * Draws one lap as a row of the result table: label, distance, pace, time and rest, with heart
 * rates where the look allows them. The same cells serve for reading and for editing: given
 * handlers in fields, the row puts inputs in place of texts and reports changes by the index of
 * its lap. Column widths and font sizes come from useLook. Laps with splits can also be pressed to
 * unfold a chart, and whether it is open is kept in the row itself.
 */
import {memo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Detail100mChart} from '@/results/charts/Detail100mChart';
import {useSettings} from '@/shell/settings';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {isSame} from './isSame';
import {OneRunTime, OneTrain} from './LapFields';
import type {HeartCell, LapRow} from './lapTable';
import {ROW_PADDING, useLook} from './tableLook';

/** What can be typed into the rows; each hears the place of its lap. */
export type LapFields = {
  /**
   * The index is the row's own, not its position on the screen. Where fields are given, distance
   * is always an input, since this handler is the one that can't be left out.
   */
  onDistance: (index: number, metres: number) => void;
  /** Absent where times can't be changed. */
  onRunTime?: (index: number, second: number) => void;
  /**
   * Even when this is given, the last lap keeps its rest as plain text.
   */
  onRestTime?: (index: number, second: number) => void;
};

type RowProps = {row: LapRow; fields?: LapFields};

/** One lap of the result table. A tap opens the chart of its splits. */
export const OneTrainResult = memo(function OneTrainResult({row, fields}: RowProps) {
  // The memo around this component judges its props with isSame, so a new field in LapRow shows up
  // reliably only if isSame notices it.
  const {isPhotoing} = useLook();
  const [showSplit, setShowSplit] = useState(false);
  const current = row.isCurrent && styles.current;
  // A lap without splits has no chart to open, so it gets neither a press handler nor a chevron.
  if (row.split.length === 0) {
    return (
      <View style={current}>
        <Cells row={row} fields={fields} />
      </View>
    );
  }
  // An accessible parent is read out as one element and would hide the inputs inside it, so the
  // row gives up that role while it has fields. In a photo the chevron goes, but a chart that is
  // already open stays.
  return (
    <View style={current}>
      <Pressable accessible={!fields} aria-expanded={showSplit} onPress={() => setShowSplit(!showSplit)}>
        <Cells row={row} fields={fields} chevron={isPhotoing ? undefined : showSplit ? 'up' : 'down'} />
      </Pressable>
      {showSplit && <Splits split={row.split} isPhotoing={isPhotoing} />}
    </View>
  );
}, isSame);

/** Only an open chart follows the settings: of rows there are hundreds. */
function Splits({split, isPhotoing}: Pick<LapRow, 'split'> & {isPhotoing: boolean}) {
  // The chart is laid out to the width of the window, not measured from the row.
  const {width} = useWindow();
  return (
    <Detail100mChart splitResult={split} settings={useSettings()} width={width} isPhotoing={isPhotoing} />
  );
}

/**
 * The order of the cells is the order of the columns. Both heart cells disappear together when
 * heart rates can't be viewed, and the flex shares of the others then spread over the whole width.
 */
function Cells({row, fields, chevron}: RowProps & {chevron?: 'up' | 'down'}) {
  // Here font and small are sizes. The kind matters only to the distance input, which is told
  // whether the lap is 'free'.
  const {kind, flex, font, small, canViewHeartRate, canViewCadence} = useLook();
  const {index, isBelowPlan, runSecond} = row;
  // The last colour in the list wins, so the highlight of the current lap must come after the
  // common text style.
  const text = [styles.text, {fontSize: font}, row.isCurrent && styles.currentText];
  // One style serves the marks under distance and time alike. Being below plan turns both to the
  // alarm colour, which therefore stands after the normal one.
  const mark = [{fontSize: small}, styles.mark, isBelowPlan && styles.belowPlan];
  // Marks and cadence are nested texts that begin with a line break, so they stay in their cell
  // and don't become columns. Each input is chosen separately: with onDistance alone, distance can
  // be typed while time and rest remain text.
  return (
    <View style={[styles.row, fields && styles.edited]}>
      <View style={[styles.label, {flex: flex.label}]}>
        <Text numberOfLines={1} style={text}>
          {row.label}
        </Text>
        <View>
          {row.isTimed && (
            <Icon name="MaterialCommunityIcons/timer-outline" size={10} color={palette.muted} />
          )}
          {chevron && <Icon name={`Entypo/chevron-small-${chevron}`} size={12} color={palette.muted} />}
        </View>
      </View>
      {fields ? (
        <Field flex={flex.figure}>
          <OneTrain
            metres={row.metres}
            fontSize={font}
            hearsDigits={kind === 'free'}
            onChange={metres => fields.onDistance(index, metres)}
          />
        </Field>
      ) : (
        <Text style={[text, {flex: flex.figure}]}>
          {row.distance}
          {row.distanceMark !== '' && <Text style={mark}>{`\n${row.distanceMark}`}</Text>}
        </Text>
      )}
      <Text style={[text, {flex: flex.figure}]}>
        {row.pace}
        {canViewCadence && row.cadence !== '' && (
          <Text style={[styles.cadence, {fontSize: small}]}>{`\n${row.cadence}`}</Text>
        )}
      </Text>
      {canViewHeartRate && <Heart cell={row.runHeart} from={row.runHeart.min} to={row.runHeart.max} />}
      {fields?.onRunTime ? (
        <Field flex={flex.figure}>
          <OneRunTime
            label="时长"
            second={runSecond}
            longest={row.longestRun}
            fontSize={font}
            onChange={second => fields.onRunTime?.(index, second)}
          />
        </Field>
      ) : (
        <Text style={[text, {flex: flex.figure}]}>
          {row.time}
          {row.timeMark !== '' && <Text style={mark}>{`\n${row.timeMark}`}</Text>}
        </Text>
      )}
      {fields?.onRestTime && !row.isLast ? (
        <Field flex={flex.figure}>
          <OneRunTime
            label="休息"
            second={row.restSecond}
            longest={row.longestRest}
            fontSize={font}
            onChange={second => fields.onRestTime?.(index, second)}
          />
        </Field>
      ) : (
        <Text style={[text, {flex: flex.figure}]}>{row.rest}</Text>
      )}
      {canViewHeartRate && <Heart cell={row.restHeart} from={row.restHeart?.max} to={row.restHeart?.min} />}
    </View>
  );
}

/** A press into a field is none on its row. */
const Field = ({flex, children}: {flex: number; children: React.ReactNode}) => (
  <Pressable accessible={false} tabIndex={-1} style={[styles.field, {flex}]}>
    {children}
  </Pressable>
);

/** The mean, and under it both ends: running goes up, resting goes down. */
function Heart({cell, from, to}: {cell: HeartCell | null; from?: string; to?: string}) {
  // Running from 120 to 165 reads 120-165, and resting reads 165-120, because the caller swaps the
  // ends. Without a cell the text stays empty but keeps its width, so the columns hold. Without a
  // mean there is no line break, and the ends move up to the first line.
  const {flex, font, small} = useLook();
  return (
    <Text style={[styles.text, {flex: flex.heart, fontSize: font}]}>
      {cell && (
        <>
          {cell.average}
          <Text style={{fontSize: small}}>
            {cell.average !== '' && '\n'}
            {from}-<Text style={cell.isHighest && styles.highest}>{to}</Text>
          </Text>
        </>
      )}
    </Text>
  );
}

/**
 * This font is a colour. Inside Cells and Heart the same name is hidden by the font size from
 * useLook.
 */
const {font, hightLightFont} = color.zizDetail;

const styles = StyleSheet.create({
  // The first lines of all cells stand on one line; fields are higher than what is beside them.
  row: {flexDirection: 'row', alignItems: 'flex-start', minHeight: 28, paddingVertical: ROW_PADDING},
  edited: {alignItems: 'center', paddingVertical: 0},
  text: {minWidth: 0, textAlign: 'center', color: font},
  label: {minWidth: 0, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  current: {backgroundColor: palette.current},
  currentText: {color: hightLightFont},
  field: {minWidth: 0, padding: 2, alignItems: 'center'},
  cadence: {color: hightLightFont},
  mark: {fontWeight: 'bold', color: palette.heading},
  belowPlan: {color: palette.alarm},
  highest: {color: palette.alarm},
});
