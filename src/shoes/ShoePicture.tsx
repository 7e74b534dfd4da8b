import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {usePictureAddress} from '@/platform/pictureAddress';
import {staysInFolder} from '@/records/RunDataUtil';
import {SHOE_IMAGE_DIR} from '@/shell/Constants';
import {Icon} from '@/ui/Icon';
import {palette} from '@/ui/theme';

type ShoePictureProps = {
  imageName?: string | null;
  /** One that was just picked stands in front. */
  picked?: string;
  width: number;
  height: number;
};

/** The picture of a pair; a shoe stands for one without, a broken frame for one that is lost. */
export function ShoePicture({imageName, picked, width, height}: ShoePictureProps) {
  const isKnown = !!imageName && staysInFolder(imageName);
  const path = picked ?? (isKnown ? SHOE_IMAGE_DIR + imageName : '');
  const address = usePictureAddress(path);
  const [lost, setLost] = useState<string>();
  return (
    <View style={[styles.box, {width, height}]}>
      {address && lost !== address ? (
        <Image
          source={{uri: address}}
          resizeMode="cover"
          onError={() => setLost(address)}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        <Icon
          name={path ? 'MaterialIcons/broken-image' : 'MaterialCommunityIcons/shoe-sneaker'}
          size={Math.min(height * 0.7, 90)}
          color={palette.off}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center', borderRadius: 6, overflow: 'hidden'},
});
