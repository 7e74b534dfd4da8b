/*
 * Lets the user enter a run by hand and stores it. Name, day, start time and rows are the screen's
 * state; the rows are edited through functions of ./rows, and the health store can replace them
 * together with the start time. Confirming checks the day first and then the rows, asks once more,
 * and only then hands laps and totals to the store. A stored run is announced to the list before
 * the screen is left.
 */
import dayjs from 'dayjs';
import {useRef, useState} from 'react';
import {type ScrollView as NativeScrollView, StyleSheet, View} from 'react-native';
import {healthStore} from '@/platform/healthStore';
import {showMessage} from '@/platform/message';
import {addRun} from '@/records/runStore';
import {ClockFields, type TypedClock} from '@/shell/ClockFields';
import {getSysDate, rpadDecimalByZero, ToPaceFormat} from '@/shell/CommonUtil';
import {DateInput} from '@/shell/DateInput';
import {raise} from '@/shell/events';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {FormRow} from '@/ui/Form';
import {GradientButton} from '@/ui/GradientButton';
import {PageTitleGradient} from '@/ui/PageTitleGradient';
import {ScrollView} from '@/ui/ScrollView';
import {closeSwipedRow, SwipeFieldsArea} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {Columns, OneTrain} from './OneTrain';
import {type EntryRow, faultIn, lapsOf, newRow, totalsOf} from './rows';
import {useHealthRows} from './useHealthRows';

/**
 * Three empty parts mean that no start time is known, which startOf turns into null.
 */
const NO_TIME: TypedClock = ['', '', ''];

/** A run that no phone recorded, typed row by row. */
export function HandmadeAdd() {
  const [name, setName] = useState('手工添加');
  const [date, setDate] = useState(getSysDate);
  const [clock, setClock] = useState(NO_TIME);
  // The list starts with one empty row and never falls below one: the last row has no delete
  // button, and the minus button leaves it alone. The initialiser is a function, so that newRow
  // doesn't use up a key at each drawing.
  const [rows, setRows] = useState(() => [newRow()]);
  const [isSaving, setIsSaving] = useState(false);
  const leave = useLeave();
  const page = useRef<NativeScrollView>(null);
  // What is found replaces all rows, typed ones too. Its start is a minute of the day: 372 becomes
  // 6 hours and 12 minutes, with the seconds left empty.
  const health = useHealthRows(date, clock, found => {
    setRows(found.rows);
    setClock([String(Math.trunc(found.start / 60)), String(found.start % 60), '']);
  });

  // Edits get the latest rows rather than those of this drawing, so two quick taps build on each
  // other. A row that is swiped open is closed before the list changes under it.
  const change = (edit: (rows: EntryRow[]) => EntryRow[]) => {
    closeSwipedRow();
    setRows(edit);
  };
  function append(row: EntryRow) {
    change(before => [...before, row]);
    // The new row isn't laid out yet when the state is set; an immediate scroll would stop above
    // it. The page may be gone by then, hence the optional call.
    setTimeout(() => page.current?.scrollToEnd(), 100);
  }

  // A start time belongs to the day it was entered for, so another day clears it.
  function pickDate(day: string) {
    // Leaving the field reports its day again.
    if (day !== date) setClock(NO_TIME);
    setDate(day);
  }

  // Empty parts count as 0 as long as one part is filled: 7, 30 and nothing give 7:30:00, and a
  // single 0 gives midnight. Only when all three are empty is there no start.
  const startOf = () => {
    const [hours, minutes, seconds] = clock.map(Number);
    const start = dayjs(date).hour(hours).minute(minutes).second(seconds).valueOf();
    return clock.some(part => part !== '') ? start : null;
  };

  function confirmRun() {
    closeSwipedRow();
    // The day stands for its midnight, so today passes and tomorrow is refused.
    const day = dayjs(date, 'YYYY-MM-DD', true);
    const fault =
      !day.isValid() || day.valueOf() > Date.now()
        ? '\r\n请输入正确的日期\n不可是未来的日期\n'
        : faultIn(rows);
    if (fault) showMessage(fault);
    else {
      showMessage('\n确定要新增跑步记录吗?\n', [
        {text: 'no', style: 'cancel'},
        {text: 'yes', onPress: addRunResult},
      ]);
    }
  }

  // The totals come from the same rows that confirmRun checked, so each of them has a time and at
  // least one has a distance.
  async function addRunResult() {
    const {metres, runSecond, restSecond, pace} = totalsOf(rows);
    setIsSaving(true);
    // The total distance is stored in kilometres as text, while the laps keep their metres. Rests
    // count in restSecond only and don't slow the average pace.
    const {code} = await addRun({
      kbn: 'hand-time',
      date,
      startTimeMilliSecond: startOf(),
      name,
      resultList: lapsOf(rows),
      totalDistance: String(rpadDecimalByZero(metres / 1000, 1)),
      totalSecond: runSecond,
      restSecond,
      totalTime: ToPaceFormat(runSecond),
      averagePace: pace,
    });
    // The dialog goes before the code is looked at, so that after a refusal the form can be used
    // again with all that was typed.
    setIsSaving(false);
    if (code === 1) showMessage('同一时间已有跑步记录');
    if (code !== 0) return;
    raise('REFRESH_RUN_RESULT_LIST', 'Handmade');
    leave();
  }

  // Rows are keyed by their own key and not by their place, so deleting one doesn't hand its
  // fields to the next. A copy passes through newRow, which overrides the copied key with a fresh
  // one.
  return (
    <View style={styles.screen}>
      <AppTitle title="新增跑步记录" />
      <PageTitleGradient
        color1={color.ResultList.handmade}
        color2="white"
        fontColor="black"
        back={false}
        canRename
        name={name}
        onTyping={setName}
      />
      <SwipeFieldsArea style={styles.screen}>
        <ScrollView ref={page} contentContainerStyle={styles.page}>
          <FormRow label="跑步日期">
            <DateInput date={date} callbackSetDate={pickDate} />
          </FormRow>
          <FormRow label="开始时间">
            <ClockFields value={clock} onChange={setClock} />
          </FormRow>
          {healthStore && (
            <FormRow label="健康App数据">
              <CheckBox
                label="每1000米分段"
                checked={health.isSplit}
                onPress={health.setIsSplit}
                height={TOUCH}
              />
              <GradientButton
                icon="MaterialCommunityIcons/reload"
                label=" 读取健康App"
                height={TOUCH}
                onPress={health.readDistance}
              />
            </FormRow>
          )}
          <Columns />
          {rows.map((row, index) => (
            <OneTrain
              key={row.key}
              index={index}
              row={row}
              isOnly={rows.length === 1}
              onChange={changed =>
                setRows(before => before.map(other => (other.key === row.key ? changed : other)))
              }
              onCopy={() => append(newRow({...row}))}
              onDelete={() => change(before => before.filter(({key}) => key !== row.key))}
            />
          ))}
          <Totals rows={rows} />
        </ScrollView>
      </SwipeFieldsArea>
      <View style={styles.buttons}>
        <Button icon="Entypo/plus" label=" 增加" onPress={() => append(newRow())} />
        <Button
          icon="Entypo/minus"
          label=" 删除"
          onPress={() => change(before => (before.length > 1 ? before.slice(0, -1) : before))}
        />
        <Button icon="Entypo/check" label=" 确定" onPress={confirmRun} />
      </View>
      <LoadingDialog visible={isSaving || health.isLoading} message="正在处理..." />
    </View>
  );
}

type ButtonProps = {
  icon: 'Entypo/plus' | 'Entypo/minus' | 'Entypo/check';
  label: string;
  onPress: () => void;
};

/**
 * The wrapper takes an equal share of the width, which makes the three buttons equally wide.
 */
const Button = (props: ButtonProps) => (
  <View style={styles.button}>
    <GradientButton height={TOUCH} {...props} />
  </View>
);

/**
 * Uses the same totalsOf as saving does, so the figures on screen are those that get stored. Laps
 * of 4:00 and 4:10 over 1000 metres each give 2000 metres at 4:05.
 */
function Totals({rows}: {rows: readonly EntryRow[]}) {
  const {metres, runSecond, restSecond, pace} = totalsOf(rows);
  const figures = [
    `共 ${rows.length}组`,
    `距离 ${metres}米`,
    `配速 ${pace}`,
    `跑步时长 ${ToPaceFormat(runSecond)}`,
    `休 ${ToPaceFormat(restSecond)}`,
  ];
  return (
    <View style={styles.totals}>
      {figures.map(text => (
        <Text key={text} size={12} style={styles.total}>
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {padding: space.s, gap: space.xs},
  totals: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.m,
    paddingVertical: space.s,
    borderTopWidth: 1,
    borderColor: color.zizEdit.border,
  },
  total: {color: palette.ink},
  buttons: {flexDirection: 'row', gap: space.s, padding: space.s},
  button: {flex: 1},
});
