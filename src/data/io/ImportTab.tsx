import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {PeriodInput} from '@/cloud/PeriodInput';
import {LapRules} from '@/cloud/watch/LapRules';
import {OptionLine, OptionRow} from '@/cloud/watch/OptionRow';
import {readOptions} from '@/cloud/watch/options';
import {pickFiles} from '@/platform/pickFiles';
import {isWeb} from '@/platform/system';
import {GlobalState} from '@/shell/GlobalState';
import {loadLinkSettings, saveLinkSettings} from '@/shell/linkSettings';
import {saveSettings, useSettings} from '@/shell/settings';
import type {LinkSettings} from '@/types/config';
import {GradientButton} from '@/ui/GradientButton';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {BatchForm, Choice} from './BatchForm';
import {deleteFileLinks, deleteImportFile, importData} from './batch';
import {takeFiles, useChosenCount} from './chosenFiles';

const HELP = {
  compress:
    '\n压缩数据可以减少存储空间\n\n未压缩的GPS数据，可导出高精度gpx文件\n未压缩的心率数据，可复制到起跑时间相当的其他跑步\n\n',
  laps: '\nStridon根据GPS数据计算分段\n\n有的GPS手表，即便暂停跑步，轨迹也不会断开。为了读取到间歇分段，可选[间隔xx秒以上无GPS数据当作休息]和[连续xx个数据慢于xxkm/h当作休息]\n\n为了统计指定距离的数据，可选[每xxxx米分段计时]\n\n对于暂停跑步后，轨迹会断开的GPS手表，可选[按原始轨迹的分段]\n\n可多选，满足任一选中的条件则分段',
};

/** The rules for laps, which the runner's other imports follow too. Each change is kept at once. */
function useLapRules() {
  const [, setCount] = useState(0);
  const redraw = () => setCount(count => count + 1);
  useEffect(() => {
    void loadLinkSettings().then(redraw);
  }, []);
  return {
    options: readOptions(GlobalState.ZiRorEdedo, false),
    change(changes: Partial<LinkSettings>) {
      void saveLinkSettings(changes);
      redraw();
    },
  };
}

const chooseFiles = async () => void (await takeFiles(await pickFiles()));

export function ImportTab() {
  const config = useSettings();
  const {options, change} = useLapRules();
  const chosen = useChosenCount();
  const [choices, setChoices] = useState({
    from: '',
    to: '',
    compressPolyline: true,
    compressHeartRate: true,
    deletesImported: false,
    deletesKnown: false,
  });
  const choose = (more: Partial<typeof choices>) => setChoices(before => ({...before, ...more}));
  /** Checked for this import; what the runner touches holds for later runs as well. */
  const compress = (more: Partial<Pick<typeof choices, 'compressPolyline' | 'compressHeartRate'>>) => {
    choose(more);
    void saveSettings(more);
  };

  return (
    <BatchForm
      chosen={chosen}
      options={
        <>
          <OptionRow label="导入文件">
            <GradientButton
              label="选择文件"
              icon="MaterialCommunityIcons/file-multiple-outline"
              height={TOUCH}
              onPress={() => void chooseFiles()}
            />
            <Text size={11} style={styles.count}>
              {chosen > 0 ? `已选${chosen}个文件` : `可多选${isWeb ? '，也可拖到本画面' : ''}`}
            </Text>
          </OptionRow>
          <OptionRow label="压缩" help={HELP.compress}>
            <OptionLine>
              <Choice
                label="压缩GPS轨迹"
                checked={choices.compressPolyline}
                onPress={compressPolyline => compress({compressPolyline})}
              />
              <Choice
                label="压缩心率"
                checked={choices.compressHeartRate}
                onPress={compressHeartRate => compress({compressHeartRate})}
              />
            </OptionLine>
          </OptionRow>
          <OptionRow label="分段计时">
            <Choice
              label="按照tcx/fit文件的分段"
              note="批量建议选[按文件分段]，可在跑步详细重读时[Stridon分段]"
              warnings={['⚠️跑步机/室内模式的跑步，自动[按照tcx/fit文件的分段]']}
              checked={!options.isLapStridon}
              onPress={() => change({isLapStridon: !options.isLapStridon})}
            />
            <Choice
              label="Stridon根据GPS轨迹计算分段"
              warnings={[
                '⚠️[Stridon分段条件]选择不当，可能出现距离0的数据',
                '⚠️gpx文件，自动[Stridon根据GPS轨迹计算分段]',
              ]}
              checked={options.isLapStridon}
              onPress={() => change({isLapStridon: !options.isLapStridon})}
            />
          </OptionRow>
          {options.isLapStridon && (
            <OptionRow label="Stridon分段条件" help={HELP.laps} isLong>
              <LapRules {...{options, change, config}} isFile />
            </OptionRow>
          )}
          <OptionRow label="导入期间">
            <PeriodInput {...choices} onChange={(from, to) => choose({from, to})} />
          </OptionRow>
          <OptionRow label="删除文件">
            <Choice
              label="⚠️自动删除导入成功的文件⚠️"
              note="在跑步数据详细画面，可再次读入没删除的文件"
              checked={choices.deletesImported}
              onPress={deletesImported => choose({deletesImported})}
            />
            <Choice
              label="⚠️自动删除数据已存在的文件⚠️"
              checked={choices.deletesKnown}
              onPress={deletesKnown => choose({deletesKnown})}
            />
          </OptionRow>
        </>
      }
      buttons={
        <>
          <GradientButton
            label="批量导入"
            icon="MaterialCommunityIcons/file-upload-outline"
            height={TOUCH}
            onPress={() => void importData(choices)}
          />
          <GradientButton
            label="清空导入文件"
            icon="MaterialCommunityIcons/file-remove-outline"
            height={TOUCH}
            onPress={deleteImportFile}
          />
          <GradientButton
            label="删除文件链接"
            icon="MaterialCommunityIcons/file-remove-outline"
            height={TOUCH}
            onPress={deleteFileLinks}
          />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({count: {paddingVertical: space.xs, color: palette.muted}});
