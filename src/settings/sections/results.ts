/*
 * Rows about what is kept of a run and how its results and statistics are drawn. They are plain
 * data: each names a form key and the control that edits it, and the form does the rest. No row
 * here has an `isShown`, so a section built from them appears whole or not at all.
 */
import {parseInt as parseWholeNumber, week2Str} from '@/shell/CommonUtil';
import {asTexts, list, pair, type Row, range, toggle, withUnit} from '../kit/controls';

export const compressRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/map-marker-path',
    line: ['跑步结束时，压缩GPS轨迹，减少存储空间'],
    end: toggle('compressPolyline'),
  },
  {
    icon: 'MaterialCommunityIcons/heart-minus',
    line: ['跑步结束时，压缩心率数据，减少存储空间'],
    end: toggle('compressHeartRate'),
  },
  {
    icon: 'MaterialCommunityIcons/format-list-numbered',
    line: ['跑步结束时，保存每100米的数据'],
    end: toggle('recordeSplit'),
    note: '仅针对[有配速计划]的跑步',
    isWarning: true,
  },
];

/**
 * The prediction by VDOT can be switched only while `fast_time` is on. In a `pair`, the second
 * item of each choice is the value that is stored; `toValues` turns an `interpolation` other than
 * "linear" into "catmullRom", so a third kind of line would need a change there too.
 */
export const detailRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/heart-outline',
    line: ['显示心率数据'],
    end: toggle('heartRate_result'),
  },
  {
    icon: 'MaterialCommunityIcons/shoe-print',
    line: ['显示郁金香运动同步的步频步幅'],
    end: toggle('cadence_result'),
    note: 'Ver5.79之前的数据没有步频，需要在[跑步明细]重新同步',
    isWarning: true,
  },
  {
    icon: 'MaterialCommunityIcons/image-filter-hdr',
    line: ['显示GPS的海拔高度'],
    end: toggle('elevation'),
  },
  {
    icon: 'MaterialCommunityIcons/run-fast',
    line: ['显示本次跑步的最快'],
    end: toggle('fast_time'),
  },
  {
    icon: 'MaterialCommunityIcons/timer-outline',
    badge: 'vdot',
    line: ['显示用VDOT的预测成绩'],
    end: toggle('vdot_time', {isEnabled: ({fast_time}) => fast_time}),
  },
  {
    icon: 'MaterialCommunityIcons/chart-bell-curve',
    line: ['配速线和心率线', pair('interpolation', ['曲线', 'catmullRom'], ['折线', 'linear'])],
  },
  {
    icon: 'MaterialCommunityIcons/axis-x-arrow',
    line: ['配速线的X轴坐标', pair('pace_chart_x_dis', ['距离', true], ['分段号', false])],
  },
];

/** A smaller difference is no fartlek. */
const LEAST_DIFFERENCE = 5;

export const lapRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/chart-bar',
    line: [
      '法特莱克：连续',
      list('fartlet_min_group', '法特莱克组数', asTexts(range(3, 9)), withUnit('组')),
      '以上n快1慢，配速差',
      {
        kind: 'field',
        name: '配速差',
        maxLength: 3,
        placeholder: '10',
        // Goes through `String` because the setting may hold a number or the text that `take`
        // stored.
        shown: ({farlet_slow_seccond}) => String(farlet_slow_seccond),
        // Answers with either a message or the changes to make. "4" gives the message, "5" gives
        // the change, with the digits kept as text. Text without a leading number, such as "abc",
        // parses as 0 and is turned down as well.
        take: digits =>
          parseWholeNumber(digits) < LEAST_DIFFERENCE ? '请输入5以上的数字' : {farlet_slow_seccond: digits},
        after: form => form.tellHost(),
      },
      '秒以上',
    ],
  },
  {
    icon: 'MaterialCommunityIcons/flag-outline',
    badge: '5',
    line: ['显示5km的分段数据'],
    end: toggle('result_5k'),
  },
  {
    icon: 'MaterialCommunityIcons/format-list-group',
    line: ['按配速计划组，显示分组（有配速计划）'],
    end: toggle('result_group'),
  },
  {
    icon: 'MaterialCommunityIcons/flag-outline',
    badge: '休',
    line: ['按休息显示分组数据（无配速计划）'],
    end: toggle('result_rest'),
  },
  {
    icon: 'MaterialCommunityIcons/flag-outline',
    badge: '半',
    line: ['显示半程马拉松的数据'],
    end: toggle('result_half'),
  },
  {
    icon: 'MaterialCommunityIcons/flag-outline',
    badge: '全',
    line: ['显示全程马拉松的数据'],
    end: toggle('result_full'),
  },
];

/**
 * `eventsOf` compares three of these keys, `heartRate_result_calendar`, `calendar_week` and
 * `firstDayOfWeek`, and asks for a chart refresh when one differs. The first day is picked as a
 * number, not as text, since `week2Str` counts from Monday as 1 to Sunday as 7.
 */
export const statisticsRows: Row[] = [
  {
    icon: 'MaterialCommunityIcons/chart-pie',
    line: ['饼图的统计', pair('averagePaceMode', ['平均配速', true], ['分段配速', false])],
  },
  {
    icon: 'MaterialCommunityIcons/speedometer',
    line: ['饼图显示配速'],
    end: toggle('pace_result_pie'),
  },
  {
    icon: 'MaterialCommunityIcons/heart-outline',
    line: ['饼图显示心率'],
    end: toggle('heartRate_result_pie'),
  },
  {
    icon: 'MaterialCommunityIcons/calendar-heart',
    line: ['跑步日历显示心率'],
    end: toggle('heartRate_result_calendar'),
  },
  {
    icon: 'MaterialCommunityIcons/calendar-week',
    line: ['跑步日历的左边，显示周统计'],
    end: toggle('calendar_week'),
  },
  {
    icon: 'MaterialCommunityIcons/calendar-start',
    line: ['每周的第一天是', list('firstDayOfWeek', '每周的第一天', range(1, 7), week2Str)],
  },
];
