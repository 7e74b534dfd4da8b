/*
 * Shows the two ways to share a sheet, as a long picture or as a CSV file. Making either is left
 * to the screen, which passes a callback for each.
 */
import {StyleSheet, View} from 'react-native';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import {space} from '@/ui/theme';

/** What can be handed on of a sheet. */
export const ShareSheet = ({onPicture, onCsv}: {onPicture: () => void; onCsv: () => void}) => (
  <View style={styles.row}>
    <ButtonWithHelp
      showHelp
      icon="MaterialCommunityIcons/image-outline"
      help="生成长图"
      onPress={onPicture}
    />
    <ButtonWithHelp showHelp icon="MaterialCommunityIcons/share-variant" help="CSV文件" onPress={onCsv} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: 2 * space.xl, padding: space.l},
});
