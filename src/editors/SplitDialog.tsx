/*
 * Asks how a workout is to be cut into laps and passes the answer to onSplit. The fields start
 * from the values in the settings and live as text in local state; they become numbers only when
 * the button is pressed. If onSplit answers true, the same texts are written back to the settings
 * as the next defaults. The dialog doesn't close itself after a split, so that is up to the
 * parent.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {saveSettings, useSettings} from '@/shell/settings';
import {TypedField} from '@/shell/TypedField';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';
import type {Remainder, SplitSettings} from './rows';

/**
 * What becomes of a last piece shorter than a lap. For 3000 m in laps of 400 m, 7 laps leave 200
 * m: CEIL makes it an eighth lap, TRUNC drops it, and NONE keeps it as 1 * 200 m. The order here
 * is the order on the screen.
 */
const REMAINDERS: {label: string; remainder: Remainder}[] = [
  {label: '当作1圈', remainder: 'CEIL'},
  {label: '四舍五入', remainder: 'ROUND'},
  {label: '舍掉', remainder: 'TRUNC'},
  {label: '保持原样', remainder: 'NONE'},
];

const EXPLANATION =
  '为了在跑道上手工操作，精准记录配速， 在保持距离不少的前提下，细分为若干个单圈距离的计划\r\n\r\n' +
  '例：单圈距离400米，按计划要跑3000米，可转为8*400米，或者7*400+1*200米';

type SplitDialogProps = {
  visible: boolean;
  note?: string;
  onClose: () => void;
  /** Answers whether the workout was split: only then the settings are kept for the next time. */
  onSplit: (settings: SplitSettings) => boolean;
};

export function SplitDialog({visible, note, onClose, onSplit}: SplitDialogProps) {
  const config = useSettings();
  // The || also replaces an empty text, so a field that was saved empty starts with its default
  // again. The settings are read at the first render only; later changes to them don't overwrite
  // what is typed.
  const [lapLength, setLapLength] = useState(config.time2DisText || '400');
  const [except, setExcept] = useState(config.exceptDis || '600');
  const [remainder, setRemainder] = useState<Remainder>(config.remainder || 'CEIL');

  function split() {
    // The import renames the app's own parseInt so that it doesn't hide the built-in one.
    const isSplit = onSplit({
      lapLength: parseWholeNumber(lapLength),
      exceptDistance: parseWholeNumber(except),
      remainder,
    });
    // A refused split leaves the stored settings as they were, and the typed values stay for
    // another try.
    if (!isSplit) return;
    // Saves the typed texts, not the parsed numbers, because the state above is filled from text.
    saveSettings({remainder, time2DisText: lapLength, exceptDis: except});
  }

  return (
    <Popup visible={visible} title="细分计划" width={340} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        {note && (
          <Text size={12} style={styles.note}>
            {note}
          </Text>
        )}
        <Metres
          label="单圈距离"
          value={lapLength}
          onChange={setLapLength}
          hint={'\u3000细分超过该距离的计划\r\n\u3000保持小于该距离的计划'}
        />
        <Metres
          label="不细分的距离"
          value={except}
          onChange={setExcept}
          hint={'\u3000保持等于该距离的计划'}
        />
        <Text size={13}>最后剩余的距离不足1圈时</Text>
        <View style={styles.choices}>
          {REMAINDERS.map(choice => (
            <View key={choice.remainder} style={styles.choice}>
              <CheckBox
                label={choice.label}
                checked={remainder === choice.remainder}
                onPress={() => setRemainder(choice.remainder)}
              />
            </View>
          ))}
        </View>
        <GradientButton icon="MaterialCommunityIcons/check" label="  确定" height={40} onPress={split} />
        <Text size={11} style={styles.hint}>
          {EXPLANATION}
        </Text>
      </ScrollView>
    </Popup>
  );
}

/**
 * The value stays text so that a field can be empty while it is being typed in.
 */
type MetresProps = {label: string; value: string; onChange: (digits: string) => void; hint: string};

/**
 * A labelled line for one length in metres. Four characters allow up to 9999.
 */
function Metres({label, value, onChange, hint}: MetresProps) {
  const fontSize = useFontSize();
  return (
    <View style={styles.line}>
      <Text size={13}>{label}</Text>
      <TypedField
        label={label}
        value={value}
        maxLength={4}
        editable
        onType={onChange}
        style={[styles.metres, {fontSize: fontSize(14)}]}
      />
      <Text size={13}>米</Text>
      <Text size={10} style={styles.hint}>
        {hint}
      </Text>
    </View>
  );
}

/**
 * A choice takes half the width, so the four of them wrap into two lines of two.
 */
const styles = StyleSheet.create({
  content: {padding: space.l, paddingTop: space.xs, gap: space.m},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  metres: {width: 60},
  note: {padding: space.s, borderRadius: 5, color: palette.ink, backgroundColor: palette.raised},
  hint: {color: palette.muted},
  choices: {flexDirection: 'row', flexWrap: 'wrap'},
  choice: {width: '50%'},
});
