import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {Popup} from '@/ui/Popup';
import {ProgressBar} from '@/ui/ProgressBar';
import {Text} from '@/ui/Text';
import {GetPercent2} from './CommonUtil';

type LoadingDialogProps = {
  visible: boolean;
  message: string;
  /** Counted work also shows how much of it is done. */
  progressNo?: number;
  progressMax?: number;
};

const SIZE = 200;

/** Covers the screen while the user has to wait; only the caller can close it. */
export const LoadingDialog = ({visible, message, progressNo = 0, progressMax = 0}: LoadingDialogProps) => (
  <Popup visible={visible} width={SIZE} height={SIZE}>
    <View style={styles.column}>
      <ActivityIndicator size="large" color="#0000ff" />
      <Text style={styles.message}>{`\u3000${message}`}</Text>
      {progressMax > 1 && (
        <>
          <Text>{GetPercent2(progressNo, progressMax)}</Text>
          <ProgressBar part={progressNo / progressMax} width={SIZE} />
        </>
      )}
    </View>
  </Popup>
);

const styles = StyleSheet.create({
  column: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20},
  message: {textAlign: 'center'},
});
