import {getColorByPace} from '@/records/RunDataUtil';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {Chart} from '@/ui/chart';
import {useWindow} from '@/ui/window';
import {Block} from './Block';
import {parseNumber} from './series';
import {elapsedPace, type StatsYear} from './sums';
import {weekdaySums} from './weeks';

/** How far was run on Mondays, Tuesdays and so on. */
export function Weekdays({year, hasLabels}: {year: StatsYear; hasLabels: boolean}) {
  const {width} = useWindow();
  const {firstDayOfWeek, paceZone} = useSettings();
  const weekdays = weekdaySums(year, Number(firstDayOfWeek)).map(({label, sums}) => {
    const km = parseNumber(sums.totalDistance);
    const pace = ToPaceFormat(elapsedPace(sums));
    return {km, pace, name: `${label} ${Math.round((100 * km) / year.totalDistance)}%`};
  });
  const bars = weekdays.map(({km, pace}, x) => ({
    x,
    y: km,
    color: getColorByPace(paceZone, pace).color,
    label: hasLabels && km >= 1 ? `${km} km\r\n@${pace}` : '',
  }));
  return (
    <Block
      title="星期跑量(km)"
      summary={`${parseNumber(year.totalDistance)}km @ ${ToPaceFormat(elapsedPace(year))}`}
    >
      <Chart
        width={width - 2}
        height={180}
        bars={bars}
        left={{}}
        x={{ticks: weekdays.map((_, place) => place), text: place => weekdays[place].name}}
      />
    </Block>
  );
}
