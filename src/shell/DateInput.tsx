import {useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, type TextInput as TextInputRef, View} from 'react-native';
import {onKeyboard} from '@/platform/keyboard';
import {isIOS} from '@/platform/system';
import {Icon} from '@/ui/Icon';
import {MonthPicker} from '@/ui/MonthPicker';
import {Popup} from '@/ui/Popup';
import {TextInput} from '@/ui/TextInput';
import {color, fixedFontSize, palette, space, titleFont} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {getSysDate} from './CommonUtil';
import {useSettings} from './settings';
import {readTypedDate} from './typedDate';

type DateInputProps = {
  /** "2024-02-29" or the empty text. */
  date: string;
  /** What is typed, as it is typed; a whole date when the field is left or a day is picked; or the empty text. */
  callbackSetDate: (date: string) => void;
  editable?: boolean;
  /** The calendar offers days from 2000-01-01, or from `minDay` if that is later. A typed date may lie outside. */
  minDay?: string;
  /** The calendar offers days up to today, or up to `maxDay` if that is later. */
  maxDay?: string;
};

const FIRST_DAY = '2000-01-01';

/** A date that can be typed or picked from a calendar. */
export function DateInput({
  date,
  callbackSetDate,
  editable = true,
  minDay = '',
  maxDay = '',
}: DateInputProps) {
  const field = useRef<TextInputRef>(null);
  const [text, setText] = useState(date);
  const [given, setGiven] = useState(date);
  const [isError, setIsError] = useState(false);
  const [picked, setPicked] = useState(date || getSysDate());
  const [showPopup, setShowPopup] = useState(false);
  const {width} = useWindow();
  const {firstDayOfWeek} = useSettings();

  if (date !== given) {
    setGiven(date);
    // An invalid text was reported as empty; it stays there to be mended.
    if (date || !isError) {
      setText(date);
      setIsError(false);
    }
  }

  function report(value: string, valid = true) {
    setIsError(!valid);
    callbackSetDate(value);
  }

  function onType(typed: string) {
    if (!/(^|[\d-])$/.test(typed)) return;
    setText(typed);
    callbackSetDate(typed);
  }

  function onLeave() {
    const day = readTypedDate(text);
    if (day) setText(day);
    report(day ?? '', Boolean(day) || !text);
    // Not before the key or button that left the field has had its effect.
    if (text && !day) setTimeout(() => field.current?.focus());
  }

  function onPick(day: string) {
    setPicked(day);
    setText(day);
    setShowPopup(false);
    report(day);
  }

  function erase() {
    setText('');
    report('');
  }

  // Android leaves the focus in the field when the keyboard goes.
  useEffect(() => onKeyboard(shown => !shown && field.current?.blur()), []);

  const today = getSysDate();
  return (
    <View style={styles.row}>
      <View style={[styles.box, isError && styles.wrong]}>
        <TextInput
          ref={field}
          aria-label="日期"
          value={text}
          editable={editable}
          maxLength={10}
          inputMode="numeric"
          placeholder="yyyy-mm-dd"
          selectTextOnFocus={false}
          onChangeText={onType}
          onBlur={onLeave}
          style={[styles.field, text !== '' && titleFont]}
        />
        {editable && (
          <Pressable
            role="button"
            aria-label="清除日期"
            hitSlop={space.s}
            onPress={erase}
            style={styles.eraser}
          >
            <Icon name="MaterialCommunityIcons/eraser" size={16} color={palette.off} />
          </Pressable>
        )}
      </View>
      <Pressable
        role="button"
        aria-label="选择日期"
        onPress={() => setShowPopup(true)}
        style={styles.calendar}
      >
        <Icon name="FontAwesome/calendar" size={16} color={color.zizEdit.input.font} />
      </Pressable>
      <Popup
        visible={showPopup}
        title="选择日期"
        width={width - 10}
        height={isIOS ? 300 : 320}
        onClose={() => setShowPopup(false)}
      >
        <MonthPicker
          selected={picked}
          firstDayOffered={minDay > FIRST_DAY ? minDay : FIRST_DAY}
          lastDayOffered={maxDay > today ? maxDay : today}
          firstDayOfWeek={Number(firstDayOfWeek)}
          onSelect={onPick}
        />
      </Popup>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.ResultList.border,
    backgroundColor: palette.surface,
  },
  wrong: {borderColor: palette.alarm},
  field: {width: 88, height: 40, paddingLeft: space.s, fontSize: fixedFontSize(12)},
  eraser: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
  calendar: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
});
