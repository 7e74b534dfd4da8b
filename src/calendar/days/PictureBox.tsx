import {Image, Pressable, StyleSheet, View} from 'react-native';
import {pickPhoto} from '@/platform/photos';
import {usePictureAddress} from '@/platform/pictureAddress';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

const MAX_SIZE = 500;

/** Lets the user pick the picture of a day. Answers its path, or nothing when none was picked. */
export const pickDayPicture = () => pickPhoto({maxSize: MAX_SIZE});

type PictureBoxProps = {picked?: string; onPick: (path: string) => void};

/** The place for the picture of a new day. */
export function PictureBox({picked, onPick}: PictureBoxProps) {
  const picture = usePictureAddress(picked);
  async function pick() {
    const path = await pickDayPicture();
    if (path) onPick(path);
  }
  return (
    <Pressable role="button" aria-label="选择图片" onPress={pick} style={styles.box}>
      {picture ? (
        <Image source={{uri: picture}} resizeMode="cover" style={StyleSheet.absoluteFill} />
      ) : (
        <View style={styles.hint}>
          <Icon name="Entypo/plus" size={50} color={palette.off} />
          <Text size={13} style={styles.word}>
            图片
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 250,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    overflow: 'hidden',
    backgroundColor: palette.surface,
  },
  hint: {alignItems: 'center', gap: space.xs},
  word: {color: palette.muted},
});
