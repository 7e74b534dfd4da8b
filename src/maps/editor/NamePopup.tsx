/*
 * Shows a popup with one text field, filled with the present name, and hands the typed text over
 * when it is confirmed. The keyboard's submit key and the button take the same path. Closing the
 * popup hands nothing over.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';

type NamePopupProps = {
  /** That of the point so far. */
  name: string;
  /** A road that the explanation takes for an example. */
  example: string;
  onClose: () => void;
  /**
   * Gets text that is never empty. The popup doesn't call `onClose` after it, so the caller
   * decides when it goes.
   */
  onName: (name: string) => void;
};

/** Asks for the name of a point, which is spoken when a run comes there. */
export function NamePopup({name, example, onClose, onName}: NamePopupProps) {
  const fontSize = useFontSize();
  // `name` is only the first value: a later change of the prop doesn't replace what is typed while
  // the popup stays mounted.
  const [typed, setTyped] = useState(name);
  // An empty field brings a message and leaves the typed state as it is.
  const take = () => (typed ? onName(typed) : showMessage('\r\n请输入路点信息'));
  return (
    <Popup visible title="路点信息" onClose={onClose}>
      <View style={styles.box}>
        <TextInput
          autoFocus
          aria-label="路点信息"
          placeholder="输入路点信息"
          maxLength={30}
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={take}
          style={[styles.field, {fontSize: fontSize(15)}]}
        />
        <Text size={11} style={styles.hint}>
          {`路点信息用于跑步中的语音导航。\r\n比如某个路点的信息输入了‘${example}’，\r\n如果是直行，则会提示‘直行xx米 ${example}’，\r\n如要右转弯，则会提示‘xx米后右转 ${example}’。`}
        </Text>
        <GradientButton label="确定" height={TOUCH} onPress={take} />
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  box: {padding: space.m, paddingTop: 0, gap: space.m},
  field: {
    height: TOUCH,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
  },
  hint: {color: palette.muted, lineHeight: 20},
});
