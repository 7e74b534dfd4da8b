import {StyleSheet, View} from 'react-native';
import {CircularButton} from '../ui/CircularButton';
import type {IconName} from '../ui/Icon';
import {ScrollView} from '../ui/ScrollView';
import {Text} from '../ui/Text';
import {color, fixedFontSize, TOUCH} from '../ui/theme';
import {useWindow} from '../ui/window';

export type DetailAction = {
  label: string;
  icon: IconName;
  /** Takes something away for good. */
  isRemoving?: boolean;
  onPress: () => void;
};

const WIDTH = 58;

/** What can be done with a result, in one row. */
export function ActionBar({actions}: {actions: DetailAction[]}) {
  const {width} = useWindow();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={[styles.row, {minWidth: width}]}
    >
      {actions.map(({label, icon, isRemoving, onPress}) => (
        <View key={label} style={styles.action}>
          <CircularButton
            size={35}
            icon={icon}
            iconSize={20}
            bgColorArray={[isRemoving ? color.zizDetail.btn3 : color.zizDetail.btn1]}
            onPress={onPress}
          />
          <Text style={styles.label}>{label.trim()}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: {height: 70, flexGrow: 0},
  row: {paddingHorizontal: 10, justifyContent: 'space-evenly'},
  action: {width: WIDTH, minHeight: TOUCH, alignItems: 'center'},
  label: {fontSize: fixedFontSize(9), textAlign: 'center'},
});
