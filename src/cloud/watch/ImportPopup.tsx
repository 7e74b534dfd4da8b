import {useState} from 'react';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {CheckBox} from '@/ui/CheckBox';
import {TOUCH} from '@/ui/theme';
import {PeriodInput} from '../PeriodInput';
import {isWholeDate} from '../periods';
import {ImportForm} from './ImportForm';
import {importWindow, useImport} from './importActivities';
import {OptionRow} from './OptionRow';
import {FIRST_DAY, newWindow, tidyWindow} from './options';
import {useImportOptions} from './useImportOptions';

const JOIN_HELP =
  '\n合并同一天的多个户外跑步数据\n\n可在[信息-合并数据]合并跑步机的数据。被合并的数据如果都是[郁金香下载]的户外跑步，可重读\n';

/** Takes the runs of the watch account that aren't on this phone yet. */
export function ImportPopup({onClose}: {onClose: () => void}) {
  const form = useImportOptions();
  const {options, change} = form;
  const progress = useImport();
  const [period, setPeriod] = useState(() => newWindow(getSysDate(), GlobalState.ZiRorEdedo.lastDate));

  async function download() {
    if (Object.values(period).some(day => !isWholeDate(day) || day < FIRST_DAY)) {
      showMessage(`\n\n日期必须输入\n\n且不能小于${FIRST_DAY}\n\n`);
      return;
    }
    if (!form.check() || !(await form.save())) return;
    const {start, end} = tidyWindow(period);
    const isCut = end !== [period.start, period.end].sort()[1];
    if (isCut) showMessage(`时间超长，将按照${start}~${end}读取`);
    await importWindow(period);
    onClose();
  }

  return (
    <ImportForm
      title="郁金香数据下载"
      onClose={() => {
        void form.save();
        onClose();
      }}
      form={form}
      source="watch"
      progress={progress}
      button={{label: '下载', icon: 'MaterialCommunityIcons/cloud-download-outline', onPress: download}}
      note={'历史数据不一定有，请及时同步。\r\n可在详细画面，修改设置反复读取，换角度分段查看'}
    >
      <OptionRow label="自动下载">
        <CheckBox
          label="启动Stridon时自动下载"
          checked={options.isAutoDownload}
          height={TOUCH}
          onPress={isAutoDownload => change({isAutoDownload})}
        />
      </OptionRow>
      <OptionRow label="数据">
        <PeriodInput from={period.start} to={period.end} onChange={(start, end) => setPeriod({start, end})} />
      </OptionRow>
      <OptionRow label="合并" help={JOIN_HELP}>
        <CheckBox
          label="合并同一天的多个数据(未下载的户外跑步)"
          checked={!!options.isMergeSameDay}
          height={TOUCH}
          onPress={isMergeSameDay => change({isMergeSameDay})}
        />
      </OptionRow>
    </ImportForm>
  );
}
