import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {GlobalState} from '@/shell/GlobalState';
import {CircularButton} from '@/ui/CircularButton';
import {hasWatchPlatform} from '../addresses';
import {ImportPopup} from './ImportPopup';

/** Floats over a list of runs and takes those of the watch account; without an account it leads to its link. */
export function WatchButton() {
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  if (!hasWatchPlatform) return null;

  function open() {
    if (GlobalState.ZiRorEdedo.token) setIsOpen(true);
    else navigation.navigate('ConnectYJX', {name: 'ConnectYJX', description: '联接郁金香运动'});
  }

  return (
    <>
      <View style={styles.place}>
        <CircularButton {...watchLook} name="郁金香数据下载" onPress={open} />
      </View>
      {isOpen && <ImportPopup onClose={() => setIsOpen(false)} />}
    </>
  );
}

/** How the watch account looks on a floating button. */
export const watchLook = {
  size: 48,
  icon: 'MaterialCommunityIcons/flower-tulip',
  iconSize: 28,
  bgColorArray: ['#f2711c'],
} as const;

const styles = StyleSheet.create({place: {position: 'absolute', right: 12, bottom: 20}});
