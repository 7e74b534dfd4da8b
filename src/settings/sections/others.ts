/*
 * Rows for settings that belong to no particular kind of run, among them the text size, which is
 * applied as soon as it is picked.
 */
import {raise} from '@/shell/events';
import {changeSettings} from '@/shell/settings';
import {setFontSize} from '@/ui/theme';
import {asTexts, list, type Row, range, toggle} from '../kit/controls';
import {clipboardRow} from './running';

/** Milliseconds after which the tabs work out anew what depends on the size of texts. */
const SETTLED = 500;

/**
 * The size arrives as text and is stored as a number, "12" as 12. Setting and theme change first;
 * the four events wait, so that their listeners measure with the new size.
 */
function applyFontSize(size: string) {
  changeSettings({base_font_size: Number(size)});
  setFontSize(size);
  setTimeout(() => {
    raise('REFRESH_RUN_RESULT_LIST', 'setFont');
    raise('REFRESH_CHART', 'setFont');
    raise('REFRESH_RUN_COURSE', 'setFont');
    raise('REFRESH_INFO_LIST', 'setFont');
  }, SETTLED);
}

export const otherRows: Row[] = [
  clipboardRow,
  {
    icon: 'MaterialCommunityIcons/toolbox-outline',
    line: ['工具箱中保存输入的信息'],
    end: toggle('saveToolData'),
  },
  {
    icon: 'MaterialCommunityIcons/format-size',
    line: [
      '基础字体大小',
      list('base_font_size', '基础字体大小', asTexts(range(7, 15)), String, {
        after: (_, size) => applyFontSize(size),
      }),
    ],
  },
];
