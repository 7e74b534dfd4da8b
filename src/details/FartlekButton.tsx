/*
 * Draws the floating button for the fartlek view and lays a half-transparent cancel sign over it
 * while that view is on; the state and the switching belong to the parent.
 */
import {StyleSheet, View} from 'react-native';
import {CircularButton} from '@/ui/CircularButton';
import {Icon} from '@/ui/Icon';
import {color, fixedFontSize} from '@/ui/theme';

const SIZE = 45;

/** Switches a free run between its laps and the fartlek that was found in them. */
export const FartlekButton = ({isOn, onPress}: {isOn: boolean; onPress: () => void}) => (
  <View style={styles.place}>
    <CircularButton
      size={SIZE}
      label={'法特\n莱克'}
      fontSize={fixedFontSize(11)}
      bgColorArray={[color.zizDetail.btn1]}
      onPress={onPress}
    />
    {isOn && (
      <View style={styles.mark}>
        <Icon name="MaterialCommunityIcons/cancel" size={SIZE} color="rgba(255, 0, 0, 0.5)" />
      </View>
    )}
  </View>
);

/**
 * The mark lies over the button, so without `pointerEvents: 'none'` it would catch the press that
 * switches back.
 */
const styles = StyleSheet.create({
  place: {position: 'absolute', right: 15, bottom: 145},
  mark: {position: 'absolute', pointerEvents: 'none'},
});
