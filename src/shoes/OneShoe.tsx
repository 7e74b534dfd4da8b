import {StyleSheet, View} from 'react-native';
import {ToPaceFormat_HMS} from '@/shell/CommonUtil';
import type {Shoe} from '@/types/run';
import {ProgressBar} from '@/ui/ProgressBar';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {ShoePicture} from './ShoePicture';
import {paceOf, wearOf} from './shoes';

/** A pair at a glance: its picture, its name, what it has run, and how worn it is. */
export function OneShoe({data: shoe}: {data: Shoe}) {
  const {width} = useWindow();
  const wear = wearOf(shoe);
  return (
    <View style={styles.card}>
      <ShoePicture imageName={shoe.imageName} width={60} height={45} />
      <View style={styles.texts}>
        <Text size={14} style={styles.name}>
          {shoe.name}
        </Text>
        <View style={styles.figures}>
          {[
            `${shoe.count}次`,
            `${Math.trunc(shoe.meter / 1000)}km`,
            `配速${paceOf(shoe)}`,
            ToPaceFormat_HMS(shoe.second),
          ].map(text => (
            <Text key={text} size={10} style={styles.figure}>
              {text}
            </Text>
          ))}
        </View>
        {wear !== undefined && <ProgressBar part={wear} width={width - 170} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.m},
  texts: {flex: 1, minWidth: 0, gap: space.xs},
  name: {color: palette.ink},
  figures: {flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m},
  figure: {color: palette.muted},
});
