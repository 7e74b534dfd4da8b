import {StyleSheet, View} from 'react-native';
import {CircularButton} from '@/ui/CircularButton';
import {palette} from '@/ui/theme';

/** Floats over a downloaded plan. */
export const DownloadButton = (props: {disabled: boolean; onPress: () => void}) => (
  <View style={styles.place}>
    <CircularButton
      {...props}
      size={56}
      bgColorArray={[palette.accent, palette.accent]}
      icon="MaterialCommunityIcons/cloud-download-outline"
      iconSize={26}
      label="更新"
    />
  </View>
);

const styles = StyleSheet.create({place: {position: 'absolute', right: 15, bottom: 85}});
