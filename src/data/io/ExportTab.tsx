import {useState} from 'react';
import {OptionRow} from '@/cloud/watch/OptionRow';
import {isWeb} from '@/platform/system';
import {GradientButton} from '@/ui/GradientButton';
import {Text} from '@/ui/Text';
import {TOUCH} from '@/ui/theme';
import {BatchForm, Choice} from './BatchForm';
import {deleteExportFile, exportData} from './batch';

const KINDS = [
  {name: 'isResult', label: '跑步结果', note: '可在 [数据] 中查看'},
  {name: 'isCrossTrain', label: '交叉训练', note: '可在 [统计] 的日历中查看'},
  {name: 'isShoe', label: '跑鞋', note: '可在 [信息 - 我的跑鞋] 中查看'},
  {name: 'isPlan', label: '我的计划', note: '可在 [跑步 - 我的训练计划] 中查看'},
  {name: 'isTrack', label: '我的路线', note: '可在 [跑步 - 路线] 中查看'},
  {name: 'isDayMatter', label: '比赛倒计日', note: '可在 [工具 - 比赛 - 比赛倒计日] 中查看'},
  {name: 'isRaceItemCheck', label: '比赛行李备忘录', note: '可在 [工具 - 比赛 - 比赛行李备忘录] 中查看'},
] as const;

const ALL = Object.fromEntries(KINDS.map(({name}) => [name, true]));

export function ExportTab() {
  const [isPace, setIsPace] = useState(true);
  const [choices, setChoices] = useState(ALL);

  return (
    <BatchForm
      options={
        <>
          <OptionRow label="导出文件">
            <Text size={12}>打包成一个zip文件，{isWeb ? '由浏览器下载' : '可存储或发送到其他手机'}</Text>
          </OptionRow>
          <OptionRow label="文件格式">
            <Choice
              label="[.gpx]文件"
              note="通用格式，只导出跑步结果数据"
              checked={!isPace}
              onPress={() => {
                setIsPace(!isPace);
                setChoices({...choices, isResult: true});
              }}
            />
            <Choice
              label="[.pace]文件"
              note="Stridon专用格式，可导出多种数据"
              checked={isPace}
              onPress={() => setIsPace(!isPace)}
            />
          </OptionRow>
          {isPace && (
            <OptionRow label="数据类型">
              {KINDS.map(({name, ...kind}) => (
                <Choice
                  key={name}
                  {...kind}
                  checked={choices[name]}
                  onPress={isChosen => setChoices({...choices, [name]: isChosen})}
                />
              ))}
            </OptionRow>
          )}
        </>
      }
      buttons={
        <>
          <GradientButton
            label="批量导出"
            icon="MaterialCommunityIcons/file-download-outline"
            height={TOUCH}
            onPress={() => void exportData(isPace ? choices : null)}
          />
          <GradientButton
            label="清空导出文件"
            icon="MaterialCommunityIcons/file-remove-outline"
            height={TOUCH}
            onPress={deleteExportFile}
          />
        </>
      }
    />
  );
}
