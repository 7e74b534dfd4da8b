import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {heartRate} from '@/heartrate/heartRate';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {space} from '@/ui/theme';

const SHOWN_FOR = 10_000;

/** Tells a runner who opens a run what the app will do by itself; goes at a touch, or after a while. */
export function ImportantSettings({message}: {message: string}) {
  const [isShown, setIsShown] = useState(true);
  const hide = () => {
    setIsShown(false);
    heartRate.offerStraps();
  };

  useEffect(() => {
    const timer = setTimeout(hide, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Popup visible={isShown} title="当前重要设置" onClose={hide}>
      <ScrollView contentContainerStyle={styles.message}>
        <Text size={15}>{message.trim()}</Text>
      </ScrollView>
    </Popup>
  );
}

const styles = StyleSheet.create({message: {paddingHorizontal: space.l, paddingBottom: space.l}});
