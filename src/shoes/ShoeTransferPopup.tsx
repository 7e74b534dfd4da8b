import {useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {explain, hasFailed} from '@/cloud';
import {backupId} from '@/cloud/identity';
import {restoreShoes, uploadShoes} from '@/cloud/shoes';
import {showMessage} from '@/platform/message';
import {tellAfterRun} from '@/shell/afterRun';
import {SHOE_IMAGE_DIR} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';

const STARS = '★'.repeat(19);
const NOTE = `${STARS}
该处理比较耗时间，请耐心等待
注1:跑鞋数据修改后,不会同步云端
注2:跑步数据同步时,同时同步跑鞋数据
${STARS}`;

type ShoeTransferPopupProps = {visible: boolean; onTouchOutside: () => void};

/** Backs the shoes up and takes those of the backup in. */
export function ShoeTransferPopup({visible, onTouchOutside}: ShoeTransferPopupProps) {
  const [isWorking, setIsWorking] = useState(false);

  /** The dialog closes after work that answers true. */
  const during = (work: () => Promise<boolean>) => async () => {
    setIsWorking(true);
    const isDone = await work().finally(() => setIsWorking(false));
    if (isDone) onTouchOutside();
  };

  const upload = during(async () => {
    if (!backupId(GlobalState.config)) {
      showMessage('\n没有id，或，没有权限\n');
      return false;
    }
    const {status, msg} = await uploadShoes();
    tellAfterRun(msg || `\n数据上传成功\n注:跑鞋图片文件需另外备份\n\n[${SHOE_IMAGE_DIR}]\n`);
    return status === 0;
  });

  const download = during(async () => {
    if (!backupId(GlobalState.config) || !GlobalState.config.objectId_shoe) {
      showMessage('\n云端没有跑鞋数据 or 需要先upload\n');
      return false;
    }
    const answer = await restoreShoes();
    if (hasFailed(answer)) tellAfterRun(`\n${explain(answer)}\n`);
    else tellAfterRun(answer.is === 'found' ? '\n已下载跑鞋数据\n' : '\n云端没有跑鞋数据\n');
    return !hasFailed(answer);
  });

  return (
    <Popup visible={visible} title="上传&下载跑鞋数据" width={300} onClose={onTouchOutside}>
      <View style={styles.page}>
        {isWorking ? (
          <ActivityIndicator size="large" color={palette.accent} style={styles.buttons} />
        ) : (
          <View style={styles.buttons}>
            <Direction label="上传" icon="MaterialCommunityIcons/cloud-upload-outline" onPress={upload} />
            <Direction label="下载" icon="MaterialCommunityIcons/cloud-download-outline" onPress={download} />
          </View>
        )}
        <Text size={11} style={styles.note}>
          {NOTE}
        </Text>
      </View>
    </Popup>
  );
}

type DirectionProps = {
  label: string;
  icon: 'MaterialCommunityIcons/cloud-upload-outline' | 'MaterialCommunityIcons/cloud-download-outline';
  onPress: () => void;
};

const Direction = (props: DirectionProps) => (
  <View style={styles.button}>
    <GradientButton iconSize={24} height={TOUCH} {...props} />
  </View>
);

const styles = StyleSheet.create({
  page: {padding: space.m, gap: space.m},
  buttons: {flexDirection: 'row', gap: space.m, height: TOUCH},
  button: {flex: 1},
  note: {lineHeight: 18, textAlign: 'center', color: palette.muted},
});
