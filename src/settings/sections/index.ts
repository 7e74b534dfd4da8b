/*
 * Decides which parts of the settings form a caller gets to see. `sectionsFor` lays the caller's
 * switches over the usual ones, adds what is known of the app, then asks the sections and after
 * them their rows whether they apply. The array of sections fixes order and titles.
 */
import type {SettingSections} from '@/shell/settingSections';
import type {Facts, Row} from '../kit/controls';
import {freeRunRows} from './freeRun';
import {gpsRows} from './gps';
import {otherRows} from './others';
import {compressRows, detailRows, lapRows, statisticsRows} from './results';
import {clipboardRow, editRows, planRunRows, runRows} from './running';

type Section = {title: string; isShown: (wanted: Required<SettingSections>) => boolean; rows: readonly Row[]};

/** The form from top to bottom. */
const sections: readonly Section[] = [
  {title: '地图・GPS・提醒', isShown: ({gpsSwitdh}) => gpsSwitdh, rows: gpsRows},
  {
    title: '编辑训练计划',
    // The clipboard row is spread into a copy, so the condition added to it leaves the one in
    // `otherRows` alone. With `otherSwitch` on, 3 rows remain here; with it off, 4.
    isShown: ({editSwitch}) => editSwitch,
    rows: [...editRows, {...clipboardRow, isShown: ({otherSwitch}) => !otherSwitch}],
  },
  {title: '跑步 - 全体', isShown: ({runSwitch}) => runSwitch, rows: runRows},
  {title: '跑步 - 有配速计划', isShown: ({planRunSwitch}) => planRunSwitch, rows: planRunRows},
  {title: '跑步 - 无配速计划', isShown: ({noPlanRunSwitch}) => noPlanRunSwitch, rows: freeRunRows},
  {
    title: '结果数据  -  压缩',
    isShown: ({resultSwitch, runSwitch, marathonRaceSwitch}) =>
      resultSwitch || (runSwitch && !marathonRaceSwitch),
    rows: compressRows,
  },
  {title: '结果明细  -  显示', isShown: ({resultSwitch}) => resultSwitch, rows: detailRows},
  {title: '结果明细  -  分段统计', isShown: ({resultSwitch}) => resultSwitch, rows: lapRows},
  {title: '统计', isShown: ({resultStatisticsSwitch}) => resultStatisticsSwitch, rows: statisticsRows},
  {title: '其他', isShown: ({otherSwitch}) => otherSwitch, rows: otherRows},
];

/** What shows unless the caller says otherwise. */
const USUAL = {
  gpsSwitdh: true,
  editSwitch: true,
  runSwitch: true,
  planRunSwitch: true,
  noPlanRunSwitch: true,
  resultSwitch: true,
  resultStatisticsSwitch: false,
  otherSwitch: true,
  marathonRaceSwitch: false,
  trackRaceSwitch: false,
  running: false,
};

export type Wanted = SettingSections &
  Partial<Pick<Facts, 'running' | 'planRun_gpsMode' | 'planRun_treadMillMode'>>;

/** The sections that the caller wants, with the rows that make sense there. */
export function sectionsFor(wanted: Wanted, app: Pick<Facts, 'isAdmin' | 'isIOS'>) {
  // Later spreads win, so a caller's false beats a true in `USUAL`. The plan modes have no default
  // and may stay undefined, which `canSwitch` tells apart from false.
  const facts: Facts & Required<SettingSections> = {...USUAL, ...wanted, ...app};
  // A section that loses all its rows still comes back, with an empty list. A row without
  // `isShown` gives undefined, not false, and is kept.
  return sections
    .filter(section => section.isShown(facts))
    .map(({title, rows}) => ({title, rows: rows.filter(({isShown}) => isShown?.(facts) !== false)}));
}
