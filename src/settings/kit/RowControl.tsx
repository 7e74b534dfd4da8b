/*
 * Chooses the widget for each kind of control and ties it to the form. Widgets show what the row
 * reads out of the current values, so a change becomes visible when new values come in. Switches,
 * boxes, pairs and lists send a set of changes to the form, and a row's after step follows where
 * there is one. Typed text goes to the form as it is entered and is settled on leaving the field.
 * Sliders and links only hand the form to the row's own function.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {TypedField} from '@/shell/TypedField';
import {CheckBox} from '@/ui/CheckBox';
import {DropDown} from '@/ui/DropDown';
import {Slider} from '@/ui/Slider';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {roomFor} from '@/ui/textWidth';
import {palette, TOUCH, useFontSize} from '@/ui/theme';
import type {FormValues} from '../defaults';
import type {SettingForm} from '../SettingForm';
import type {Control, Field, Link, List, Pair} from './controls';

type ControlProps<Kind> = {
  control: Kind;
  /** The texts of the row. */
  name: string;
  values: FormValues;
  form: SettingForm;
  /** The caller's run counts on some of the values. */
  isRunning: boolean;
};

/** Draws a control of any kind. */
export function RowControl(props: ControlProps<Control>) {
  const {control, name, values, form} = props;
  switch (control.kind) {
    case 'switch':
    case 'box': {
      const onChange = (on: boolean) => {
        // One tap can change several values: ticking the box for isRDP also sets locationInterval
        // to 1000 and distanceFilter to 1, while clearing it changes isRDP alone. The row's after
        // step comes second, when the form has already been given the change.
        form.change(control.turn(on));
        control.after?.(form, on);
      };
      const isOn = control.isOn(values);
      // Only a plain false disables. Without isEnabled the result is undefined and the switch
      // stays usable; the one for autoRestAfterLap is disabled while autoLap is false.
      const disabled = control.isEnabled?.(values) === false;
      return control.kind === 'box' ? (
        <Box label={control.label} checked={isOn} onPress={onChange} />
      ) : (
        <Switch label={name} value={isOn} disabled={disabled} onValueChange={onChange} />
      );
    }
    case 'pair':
      return <Boxes {...props} control={control} />;
    case 'list':
      return <ValueList {...props} control={control} />;
    case 'field':
      return <ValueField {...props} control={control} />;
    case 'slider':
      // There is no form.change here: a slider's after must pass the value to the form itself, as
      // the one for the speaking rate does after rounding.
      return (
        <Slider
          label={control.name}
          value={control.shown(values)}
          from={control.from}
          to={control.to}
          step={control.step}
          onChange={value => control.after(form, value)}
        />
      );
    case 'link':
      return <TextLink control={control} form={form} />;
  }
}

function TextLink({control: {label, open}, form}: Pick<ControlProps<Link>, 'control' | 'form'>) {
  return (
    <Pressable role="button" onPress={() => open(form)} style={styles.link}>
      <Text size={13} style={styles.linkText}>
        {label}
      </Text>
    </Pressable>
  );
}

type BoxProps = {label: string; checked: boolean; onPress: (checked: boolean) => void};

function Box(props: BoxProps) {
  const fontSize = useFontSize();
  return <CheckBox {...props} height={TOUCH} fontSize={fontSize(13)} marginLeftOfLabel={3} />;
}

/** Two boxes that act as one choice: the ticked one can't be cleared. */
const Boxes = ({control, values, form}: ControlProps<Pair>) => (
  <View style={styles.boxes}>
    {control.boxes.map(({label, isOn, changes}) => (
      <Box key={label} label={label} checked={isOn(values)} onPress={() => form.change(changes)} />
    ))}
  </View>
);

/** As wide as its longest item at the user's size. */
function ValueList({control, values, form, isRunning}: ControlProps<List>) {
  const {name, items, shown, pick, isFixedInRun, after} = control;
  const fontSize = useFontSize();
  const size = fontSize(13);
  // The shown value is measured too, because a stored one need not be among the items: a lap of
  // 1100 metres isn't in the list of laps but still has to fit.
  const longest = Math.max(...[...items, shown(values)].map(text => roomFor(text, size)));
  return (
    <View style={styles.place}>
      <DropDown
        label={name}
        value={shown(values)}
        items={items}
        size={13}
        width={longest + 32}
        height={HEIGHT}
        disabled={isFixedInRun && isRunning}
        onSelect={(place, item) => {
          // pick gets the place and after gets the text. Places in items must therefore match
          // those in the options behind them, which list() ensures by mapping one onto the other.
          form.change(pick(place));
          after?.(form, item);
        }}
      />
    </View>
  );
}

function ValueField({control, values, form}: ControlProps<Field>) {
  const {name, maxLength, placeholder, isFree, shown, after} = control;
  const fontSize = useFontSize();
  // Sets both the letters and the width, so the field grows with the user's text size: four
  // characters at 13 take 4 * 13 * 0.6 + 16 = 47.2.
  const size = fontSize(13);
  return (
    <View style={styles.place}>
      <TypedField
        label={name}
        value={shown(values)}
        maxLength={maxLength}
        placeholder={placeholder}
        isFree={isFree}
        editable
        hitSlop={(TOUCH - HEIGHT) / 2}
        onType={text => form.type(control, text)}
        onLeave={() => {
          // The row's after step depends on the answer of finishTyping; leaving the field alone
          // doesn't set it off.
          if (form.finishTyping()) after?.(form);
        }}
        style={{width: maxLength * size * 0.6 + 16, height: HEIGHT, fontSize: size}}
      />
    </View>
  );
}

/** Of lists and fields. */
const HEIGHT = 34;

const styles = StyleSheet.create({
  place: {height: TOUCH, justifyContent: 'center'},
  boxes: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 12},
  link: {minHeight: TOUCH, justifyContent: 'center'},
  linkText: {color: palette.accent, textDecorationLine: 'underline'},
});
