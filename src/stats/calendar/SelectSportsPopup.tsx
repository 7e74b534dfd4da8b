/*
 * Asks for one sport and its duration on a given day, and reports the choice without saving it.
 * The fields start from what is already known of the day and live in local state until the confirm
 * button hands them over as a kind and a duration text. Deleting uses the same callback with two
 * nulls. Visibility belongs to the caller, which has to hide the popup after either callback.
 */
import {useState} from 'react';
import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import {delNoNumber} from '@/shell/CommonUtil';
import type {CrossTrainingDay} from '@/types/run';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {durationFields, durationText, kindOf, SPORTS} from './sports';

type SelectSportsPopupProps = {
  visible: boolean;
  /** "YYYY-MM-DD" */
  date: string;
  /**
   * Null when the day has no entry; the fields then start empty and the delete button is off.
   */
  selectedDayOtherKind: CrossTrainingDay | null;
  /** Without a kind the day is cleared. */
  callbackSelectSport: (date: string, kind: string | null, time: string | null) => void;
  onTouchOutside: () => void;
};

/** What else was trained on a day. Make it anew for another day. */
export function SelectSportsPopup({
  visible,
  date,
  selectedDayOtherKind: known,
  callbackSelectSport,
  onTouchOutside,
}: SelectSportsPopupProps) {
  const window = useWindow();
  // Read at mounting only, so a later change of the props doesn't reach the fields. A stored kind
  // that is not in SPORTS marks no radio button, yet stays set and can be confirmed again.
  const [kind, setKind] = useState(known?.kind ?? null);
  // "1°05’" fills the fields with "1" and "05"; no time gives two empty strings.
  const [[hours, minutes], setDuration] = useState(() => durationFields(known?.time));

  function close() {
    Keyboard.dismiss();
    onTouchOutside();
  }

  return (
    <Popup visible={visible} title={`交叉训练 ${date}`} width={window.width - 30} onClose={close}>
      <View style={styles.content}>
        <Text size={13}>运动种类</Text>
        <View role="radiogroup" style={styles.kinds}>
          {SPORTS.map(icon => (
            <Pressable
              key={icon}
              role="radio"
              aria-label={kindOf(icon)}
              aria-checked={kind === kindOf(icon)}
              onPress={() => {
                Keyboard.dismiss();
                // Kept without the icon family: "MaterialCommunityIcons/swim" becomes "swim", the
                // form that is stored and compared.
                setKind(kindOf(icon));
              }}
              style={styles.kind}
            >
              <Icon name={icon} size={35} color={kind === kindOf(icon) ? palette.accent : palette.line} />
            </Pressable>
          ))}
        </View>
        <View style={styles.row}>
          <Text size={13}>运动时长</Text>
          <TextInput
            aria-label="小时"
            inputMode="numeric"
            maxLength={1}
            value={hours}
            onChangeText={text => setDuration([delNoNumber(text), minutes])}
            style={styles.field}
          />
          <Text size={13}>小时</Text>
          <TextInput
            aria-label="分"
            inputMode="numeric"
            maxLength={2}
            value={minutes}
            onChangeText={text => setDuration([hours, delNoNumber(text)])}
            style={styles.field}
          />
          <Text size={13}>分</Text>
        </View>
        <View style={styles.row}>
          <GradientButton
            icon="FontAwesome/calendar-check-o"
            label="确定"
            width={120}
            height={TOUCH}
            disabled={!kind}
            onPress={() => {
              Keyboard.dismiss();
              // The button is off without a kind, so null can't be sent from here and be taken for
              // a deletion. The time may be null when both fields are empty or zero; 75 minutes
              // are cut to 59.
              callbackSelectSport(date, kind, durationText(hours, minutes));
            }}
          />
          <GradientButton
            icon="FontAwesome/calendar-times-o"
            label="删除"
            width={120}
            height={TOUCH}
            disabled={!known}
            onPress={() => callbackSelectSport(date, null, null)}
          />
        </View>
      </View>
    </Popup>
  );
}

/**
 * A width of 16.66% puts six sports in a row, so the 18 of them take three rows.
 */
const styles = StyleSheet.create({
  content: {padding: space.m, gap: space.m},
  kinds: {flexDirection: 'row', flexWrap: 'wrap'},
  kind: {width: '16.66%', height: TOUCH + space.xs, alignItems: 'center', justifyContent: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s},
  field: {
    width: 52,
    height: TOUCH,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    color: palette.accent,
  },
});
