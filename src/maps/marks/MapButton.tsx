import {Pressable, StyleSheet, View} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, TOUCH} from '@/ui/theme';

type MapButtonProps = {
  /** Its name for screen readers, too. */
  label: string;
  icon?: IconName;
  /** Stands in the place of the icon. */
  text?: string;
  /** Under the button; on a map it is read only where the ground lets it. */
  hasCaption?: boolean;
  /** What it shows is on: a press takes it away. */
  isOn?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

const FACE = 35;

/** A round button over a map. */
export const MapButton = ({label, icon, text, hasCaption, isOn, disabled, onPress}: MapButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-pressed={isOn}
    disabled={disabled}
    onPress={onPress}
    style={({pressed}) => [styles.place, (pressed || disabled) && styles.dim]}
  >
    <View style={styles.face}>
      {icon && <Icon name={icon} size={19} color={color.zizRun.bg} />}
      {text && (
        <Text title style={styles.text}>
          {text}
        </Text>
      )}
      {isOn && <View style={styles.slash} />}
    </View>
    {hasCaption && (
      <Text numberOfLines={1} style={styles.caption}>
        {label}
      </Text>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  place: {minWidth: TOUCH, minHeight: TOUCH, paddingTop: (TOUCH - FACE) / 2, alignItems: 'center'},
  dim: {opacity: 0.5},
  face: {
    width: FACE,
    height: FACE,
    borderRadius: FACE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: color.zizRun.font,
    boxShadow: '0 1px 4px #0005',
  },
  text: {fontSize: 13, color: color.zizRun.bg},
  slash: {
    position: 'absolute',
    width: FACE,
    height: 2,
    backgroundColor: palette.muted,
    transform: [{rotate: '-45deg'}],
    pointerEvents: 'none',
  },
  caption: {
    marginTop: 2,
    paddingHorizontal: 3,
    borderRadius: 3,
    overflow: 'hidden',
    fontSize: 9,
    color: color.zizRun.bg,
    backgroundColor: '#fffc',
  },
});
