/*
 * Offers the upload and the download of track races in a popup. A press starts the transfer, and
 * the popup closes itself when that has resolved. Progress comes from the hook beside the two
 * transfers and isn't kept here.
 */
import {StyleSheet, View} from 'react-native';
import {JobProgress} from '@/shell/JobProgress';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {download, upload, useRaceTransfer} from './raceCopies';

type TransferPopupProps = {title?: string; visible: boolean; onTouchOutside: () => void};

/**
 * `transfer` is split off before the rest is spread onto the button, so a further field added here
 * would reach the button as a prop.
 */
const WAYS = [
  {label: '上传', icon: 'MaterialCommunityIcons/cloud-upload-outline', transfer: upload},
  {label: '下载', icon: 'MaterialCommunityIcons/cloud-download-outline', transfer: download},
] as const;

/** Copies the track races to the cloud and back. */
export function TrackRaceRecoderDataTransferPopup({
  title = '数据',
  visible,
  onTouchOutside,
}: TransferPopupProps) {
  // While there is progress it takes the place of both buttons, so no second transfer can be
  // started from this popup in the meantime. The note below stays in view throughout.
  const progress = useRaceTransfer();
  return (
    <Popup visible={visible} title={title} width={300} onClose={onTouchOutside}>
      <View style={styles.page}>
        {progress ? (
          <JobProgress progress={progress} />
        ) : (
          <View style={styles.buttons}>
            {WAYS.map(({transfer, ...look}) => (
              <View key={look.label} style={styles.button}>
                <GradientButton
                  {...look}
                  iconSize={28}
                  height={60}
                  onPress={() => void transfer().then(onTouchOutside)}
                />
              </View>
            ))}
          </View>
        )}
        <Text size={11} style={styles.note}>
          {['★'.repeat(20), '该处理比较耗时间，请耐心等待。', '★'.repeat(20)].join('\n')}
        </Text>
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  page: {padding: space.m, paddingTop: 0, gap: space.m},
  buttons: {minHeight: 90, flexDirection: 'row', alignItems: 'center', gap: space.m},
  button: {flex: 1},
  note: {textAlign: 'center', lineHeight: 22, color: palette.muted},
});
