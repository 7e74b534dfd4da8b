/*
 * Shows the comment of a run, as a text field in edit mode and as plain text otherwise. The text
 * itself belongs to the parent: what is typed goes out through `onChange` and comes back as
 * `comment`. The box also measures where it lies, so that the parent can scroll it above the
 * keyboard.
 */
import {useRef} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {boxStyles} from '@/results/charts/boxStyles';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, fixedFontSize, palette, space, TOUCH} from '@/ui/theme';

const PLACEHOLDER = '感受，想法，补充记录';

type CommentBoxProps = {
  comment: string;
  canEdit: boolean;
  onChange: (comment: string) => void;
  /**
   * Offered only outside edit mode and only when there is a comment; in the field the user can
   * delete the text.
   */
  onClear: () => void;
  /** The keyboard comes: the page has to bring the box above it, which lies at `top`. */
  onFocus: (top: number) => void;
};

/** What the runner has to say about the run. */
export function CommentBox({comment, canEdit, onChange, onClear, onFocus}: CommentBoxProps) {
  // A ref rather than state, because it is needed only when the field gets the focus and must not
  // cause another drawing.
  const top = useRef(0);
  return (
    <View
      onLayout={({nativeEvent}) => {
        // Counted from the parent's top, so it serves as a scroll offset only while the box lies
        // directly in the scrolled content.
        top.current = nativeEvent.layout.y;
      }}
      style={[boxStyles.box, styles.box]}
    >
      {canEdit ? (
        <TextInput
          multiline
          aria-label="评论"
          value={comment}
          placeholder={PLACEHOLDER}
          placeholderTextColor={palette.muted}
          maxLength={200}
          numberOfLines={9}
          onChangeText={onChange}
          onFocus={() => onFocus(top.current)}
          style={[styles.text, styles.field]}
        />
      ) : (
        <Text size={13} style={[styles.text, comment === '' ? styles.placeholder : styles.beside]}>
          {comment || PLACEHOLDER}
        </Text>
      )}
      {comment !== '' && !canEdit && (
        <Pressable role="button" aria-label="清除评论" onPress={onClear} style={styles.clear}>
          <Icon name="MaterialCommunityIcons/close-circle-outline" size={18} color={palette.muted} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * `beside` keeps the text as far from the right edge as the clear button in the corner is wide, so
 * the two don't overlap.
 */
const styles = StyleSheet.create({
  box: {marginVertical: space.s},
  text: {minHeight: 100, padding: space.s, color: color.zizDetail.font},
  placeholder: {color: palette.muted},
  beside: {paddingRight: TOUCH},
  field: {height: 100, textAlignVertical: 'top', fontSize: fixedFontSize(13), color: palette.heading},
  clear: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
