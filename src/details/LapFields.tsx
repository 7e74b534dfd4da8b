import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {showMessage} from '@/platform/message';
import {delNoNumber, GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import {TypedField} from '@/shell/TypedField';
import {typedNumber, typedTime} from '@/shell/typing';
import {TextInput} from '@/ui/TextInput';
import {color, palette} from '@/ui/theme';
import {useSelectAll} from '@/ui/useSelectAll';

/** Takes over what was typed in the field that still has the focus; false when that is refused. */
let takeOver: (() => boolean) | undefined;

/** Buttons call this first: pressing one doesn't always leave the field before. */
export const finishTyping = () => takeOver?.() ?? true;

/** For a screen that closes: nobody asks for what was typed there. */
export const forgetTyping = () => {
  takeOver = undefined;
};

type DistanceProps = {
  metres: number;
  fontSize: number;
  /** Hears every digit, or only the finished number. */
  hearsDigits: boolean;
  onChange: (metres: number) => void;
};

/** The distance of a lap in edit mode. */
export function OneTrain({metres, fontSize, hearsDigits, onChange}: DistanceProps) {
  const take = (digits: string) => {
    takeOver = undefined;
    onChange(typedNumber(digits));
    return true;
  };
  return (
    <TypedField
      editable
      label="距离"
      value={metres > 0 ? String(metres) : ''}
      maxLength={5}
      onType={digits => {
        if (hearsDigits) onChange(typedNumber(digits));
        else takeOver = () => take(digits);
      }}
      onLeave={take}
      style={[styles.distance, {fontSize}]}
    />
  );
}

type TimeProps = {
  label: string;
  second: number;
  /** More than this can't be typed: the time has to come from somewhere. */
  longest: number;
  fontSize: number;
  onChange: (second: number) => void;
};

/** The run or rest time of a lap in edit mode. */
export function OneRunTime({label, second, longest, fontSize, onChange}: TimeProps) {
  const [text, setText] = useState<string>();
  const [selection, selectAll] = useSelectAll();
  const time = ToPaceFormat(second);

  function open() {
    const digits = delNoNumber(time);
    setText(digits);
    selectAll(digits);
  }

  function take(digits: string) {
    takeOver = undefined;
    setText(undefined);
    const typed = GetSecondByTime(typedTime(digits));
    if (typed > longest) {
      showMessage('\r\n不能超过原来的跑步时间+休息时间');
      return false;
    }
    onChange(typed);
    return true;
  }

  return (
    <TextInput
      aria-label={label}
      value={text ?? time}
      maxLength={7}
      inputMode="numeric"
      selection={selection}
      onFocus={open}
      selectTextOnFocus={false}
      onChangeText={typed => {
        const digits = delNoNumber(typed);
        setText(digits);
        takeOver = () => take(digits);
      }}
      onBlur={() => {
        finishTyping();
        setText(undefined);
      }}
      style={[styles.time, {fontSize}]}
    />
  );
}

const field = {
  width: '100%',
  height: 40,
  textAlign: 'center',
  borderWidth: 1,
  borderRadius: 5,
  borderColor: color.zizEdit.input.border,
  color: color.zizEdit.input.font,
  backgroundColor: palette.surface,
} as const;

const styles = StyleSheet.create({
  distance: {...field, maxWidth: 60},
  time: {...field, maxWidth: 56},
});
