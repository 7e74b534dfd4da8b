import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {JobProgress} from '@/shell/JobProgress';
import type {Progress} from '@/shell/job';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import type {IconName} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {LapRules} from './LapRules';
import {OptionLine, OptionRow} from './OptionRow';
import type {ImportOptions} from './useImportOptions';

type ImportFormProps = {
  title: string;
  onClose: () => void;
  form: ImportOptions;
  /** Whose laps are kept when the app doesn't cut its own; a GPX file has none. */
  source: 'watch' | 'file' | 'gpx' | 'fit';
  progress: Progress | undefined;
  button: {label: string; icon: IconName; onPress: () => void};
  note: string;
  /** What only this dialog asks. */
  children: ReactNode;
};

const HELP = {
  compress:
    '\n压缩数据可以减少存储空间\n\n未压缩的GPS数据，可导出高精度gpx文件\n未压缩的心率数据，可复制到时间重叠的其他跑步\n\n',
  rules:
    '\nStridon根据GPS数据计算分段\n\n按了暂停，选[间隔xx秒以上无GPS数据当作休息]\n\n没按暂停，选[连续xx个数据慢于xx当作休息]\n\n暂停轨迹会断开的或按了Lap的fit文件，选[按原始轨迹的分段]\n\n法特莱克，可输入1-3个，中间主课部分用逗号分开\n\n可多选，满足任一条件则分段',
};

/** How activities become runs: the options that an import and a second reading share. */
export function ImportForm({
  title,
  onClose,
  form,
  source,
  progress,
  button,
  note,
  children,
}: ImportFormProps) {
  const {width, height} = useWindow();
  const {options, change, config, changeConfig} = form;
  const owner = source === 'watch' ? '郁金香' : '文件';
  const isCut = options.isLapStridon || source === 'gpx';
  return (
    <Popup visible title={title} width={Math.min(width - 10, 480)} height={height - 60} onClose={onClose}>
      <ScrollView style={styles.options} keyboardShouldPersistTaps="handled">
        {children}
        <OptionRow label="压缩" help={HELP.compress}>
          <OptionLine>
            <CheckBox
              label="压缩GPS轨迹"
              checked={config.compressPolyline}
              onPress={compressPolyline => changeConfig({compressPolyline})}
            />
            <CheckBox
              label="压缩心率"
              checked={config.compressHeartRate}
              onPress={compressHeartRate => changeConfig({compressHeartRate})}
            />
          </OptionLine>
        </OptionRow>
        {source !== 'gpx' && !options.isMergeSameDay && (
          <OptionRow label="分段计时">
            <CheckBox
              label={`按照${owner}的分段`}
              checked={!options.isLapStridon}
              height={TOUCH}
              onPress={isKept => change({isLapStridon: !isKept})}
            />
            <CheckBox
              label="Stridon根据GPS轨迹计算分段"
              checked={options.isLapStridon}
              height={TOUCH}
              onPress={isLapStridon => change({isLapStridon})}
            />
            {source !== 'fit' && (
              <Text size={10} style={styles.advice}>
                如果分段数据和手表差异很大，选择[Stridon根据GPS轨迹计算分段]，重新读取
              </Text>
            )}
            <Text size={10} style={styles.hint}>
              跑步机/室内模式的跑步，自动[按照{owner}的分段]
            </Text>
          </OptionRow>
        )}
        {isCut && (
          <>
            <OptionRow label="Stridon分段条件" help={HELP.rules} isLong>
              <LapRules {...{options, change, config, changeConfig}} isFile={source !== 'watch'} />
            </OptionRow>
            <OptionRow label="轨迹分段">
              <CheckBox
                label="休息时断开轨迹"
                checked={config.brokenLine}
                height={TOUCH}
                onPress={brokenLine => changeConfig({brokenLine})}
              />
            </OptionRow>
          </>
        )}
      </ScrollView>
      <View style={styles.foot}>
        {progress ? (
          <JobProgress progress={progress} />
        ) : (
          <GradientButton {...button} iconSize={22} height={TOUCH} />
        )}
        <Text size={11} style={styles.note}>
          {note}
        </Text>
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  options: {flex: 1, paddingHorizontal: space.s},
  advice: {color: '#c62828', paddingBottom: space.xs},
  hint: {color: 'gray', paddingBottom: space.xs},
  foot: {padding: space.m, gap: space.s, borderTopWidth: 1, borderColor: '#e3e8ee'},
  note: {color: 'gray', textAlign: 'center'},
});
