/*
 * Lets the runner choose two days and start an upload or a download for them. The period is kept
 * in the dialog's own state and filled by `PeriodInput`, while the progress comes from
 * `useTransfer`. As long as there is progress, `JobProgress` takes the place of both buttons, so
 * no second transfer can be started from here.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {JobProgress} from '@/shell/JobProgress';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {fixedFontSize, space, TOUCH} from '@/ui/theme';
import {PeriodInput} from './PeriodInput';
import {download, upload, useTransfer} from './transfer';

type DataTransferPopupProps = {title?: string; visible: boolean; onTouchOutside: () => void};

const STARS = <Text style={{color: 'gray', fontSize: fixedFontSize(10)}}>{'★'.repeat(20)}</Text>;
const NOTE = ['该处理比较耗时间，请耐心等待', '注1:云端GPS轨迹的精度会降低', '注2:会同时同步跑鞋数据'].join(
  '\n',
);

/** Backs the runs of a period up and takes them back. What was begun goes on when the dialog is hidden. */
export function DataTransferPopup({title = '数据', visible, onTouchOutside}: DataTransferPopupProps) {
  // A day that can be read arrives in its full form, other text as it was typed, so neither end is
  // sure to be a date; both start empty.
  const [period, setPeriod] = useState({from: '', to: ''});
  const progress = useTransfer();

  // Makes the press handler for one direction. It keeps the period of the render it was made in,
  // so later edits don't touch a transfer that is under way.
  const start = (transfer: typeof upload) => async () => {
    // Closing waits for the transfer to end; a falsy result leaves the dialog and its period as
    // they are, for another try.
    if (await transfer(period.from, period.to)) onTouchOutside();
  };

  return (
    <Popup visible={visible} title={title} width={380} onClose={onTouchOutside}>
      <View style={styles.page}>
        <Text size={13}>数据期间</Text>
        <PeriodInput {...period} onChange={(from, to) => setPeriod({from, to})} />
        {progress ? (
          <JobProgress progress={progress} />
        ) : (
          <View style={styles.buttons}>
            <View style={styles.button}>
              <GradientButton
                label="上传"
                icon="MaterialCommunityIcons/cloud-upload-outline"
                iconSize={24}
                height={TOUCH}
                onPress={start(upload)}
              />
            </View>
            <View style={styles.button}>
              <GradientButton
                label="下载"
                icon="MaterialCommunityIcons/cloud-download-outline"
                iconSize={24}
                height={TOUCH}
                onPress={start(download)}
              />
            </View>
          </View>
        )}
        <View style={styles.note}>
          {STARS}
          <Text size={11} style={styles.noteText}>
            {NOTE}
          </Text>
          {STARS}
        </View>
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  page: {padding: space.m, paddingTop: space.xs, gap: space.m},
  buttons: {minHeight: 90, flexDirection: 'row', alignItems: 'center', gap: space.m},
  button: {flex: 1},
  note: {
    padding: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: 'lightgray',
    alignItems: 'center',
  },
  noteText: {color: 'gray', textAlign: 'center', lineHeight: 22},
});
