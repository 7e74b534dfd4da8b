import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {ProgressBar} from '@/ui/ProgressBar';
import {Text} from '@/ui/Text';
import {space} from '@/ui/theme';
import {GetPercent2} from './CommonUtil';
import type {Progress} from './job';

const WIDTH = 240;

/** How far a job has come, as soon as it knows how much there is to do. */
export const JobProgress = ({progress: {no, max}}: {progress: Progress}) => (
  <View style={styles.column}>
    <ActivityIndicator size="large" color="#0000ff" />
    {max > 1 && (
      <>
        <Text size={13}>{GetPercent2(no, max)}</Text>
        <ProgressBar part={no / max} width={WIDTH} />
      </>
    )}
  </View>
);

const styles = StyleSheet.create({column: {minHeight: 90, alignItems: 'center', gap: space.s}});
