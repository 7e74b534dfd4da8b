import {Pressable} from 'react-native';
import {getColorByPace} from '@/records/RunDataUtil';
import {GetPaceBySpeed, ToPaceFormat, ToTimeFormat_hm} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {Chart, type ChartAxis, type ChartLine} from '@/ui/chart';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {Block} from './Block';
import type {Mode} from './period';
import {type Point, type Series, speedOf} from './series';
import {cadenceOf, elapsedPace, heartRateOf, type Sums, shortDate} from './sums';

export type ChartName = 'distance' | 'time' | 'pace' | 'cadence' | 'heart';
export const CHARTS: ChartName[] = ['distance', 'time', 'pace', 'cadence', 'heart'];

type ChartsProps = {
  mode: Mode;
  series: Series;
  /** "120km@5:12♡148" */
  summary: string;
  hidden: ReadonlySet<string>;
  onHide: (name: ChartName) => void;
  unlabelled: ReadonlySet<string>;
  onLabels: (name: ChartName) => void;
  isPhotoing: boolean;
};

const HEIGHT = 180;
const CADENCES = [170, 180, 190, 200];

type Measure = {
  value: (point: Point) => number;
  labelOf: (point: Point) => string;
  average: number;
  averageLabel: string;
  left: ChartAxis;
  /** A second line, in red. */
  highest?: (point: Point) => number;
};

/** The five charts of a period. Those that have nothing to show are left out. */
export function Charts({
  mode,
  series,
  summary,
  hidden,
  onHide,
  unlabelled,
  onLabels,
  isPhotoing,
}: ChartsProps) {
  const {width} = useWindow();
  const {paceZone, interpolation} = useSettings();
  const {points, ends, nameOf, total, average, firstDay} = series;

  const most = mode === '日' ? Math.min(points.length, 5) : undefined;
  const places = Array.from({length: ends[1] - ends[0] + 1}, (_, place) => ends[0] + place);
  const x: ChartAxis = {text: nameOf, whole: true, most, ...(mode === 'ALL' && {ticks: places})};
  const frame = {width: width - 2, height: HEIGHT, leastBar: 2};

  const block = (
    name: ChartName,
    title: string,
    text: string | undefined,
    chart: Omit<Parameters<typeof Chart>[0], 'width' | 'height'>,
  ) => (
    <Block key={name} title={title} summary={text} isPhotoing={isPhotoing} onClose={() => onHide(name)}>
      <Pressable
        role="switch"
        aria-label={`${title}的数字`}
        aria-checked={!unlabelled.has(name)}
        onPress={() => onLabels(name)}
      >
        <Chart {...frame} x={x} {...chart} />
        {firstDay && (
          <Text size={8} style={{marginLeft: space.s, color: color.axisLabel}}>
            年.月.日 {shortDate(firstDay)}
          </Text>
        )}
      </Pressable>
    </Block>
  );

  const bars = (name: ChartName, value: (point: Point) => number, labelOf: (point: Point) => string) =>
    points.map(point => ({
      x: point.x,
      y: value(point),
      color: getColorByPace(paceZone, point.pace).color,
      label: unlabelled.has(name) ? '' : labelOf(point),
    }));

  /** Lines begin with two points. */
  function lines(name: ChartName, title: string, measure: Measure) {
    const known = points.filter(point => measure.value(point) > 0);
    if (hidden.has(name) || known.length < 2) return null;
    const smooth = interpolation === 'catmullRom';
    const hasLabels = !unlabelled.has(name);
    const line = (value: (point: Point) => number, labelOf: (point: Point) => string, color: string) => ({
      points: known.map(point => ({
        x: point.x,
        y: value(point),
        label: hasLabels ? labelOf(point) : undefined,
      })),
      color,
      smooth,
    });
    // All time ends with the years that have a value; only paces go on to the last year.
    const [from, to] = mode === 'ALL' && name !== 'pace' ? [known[0].x, known[known.length - 1].x] : ends;
    const dashed: ChartLine = {
      points: [from, to].map(place => ({x: place, y: measure.average, label: measure.averageLabel})),
      color: palette.line,
      width: 0.5,
      dash: [10, 5],
      labelAt: [0, 14],
    };
    const {highest} = measure;
    return block(name, title, undefined, {
      left: measure.left,
      lines: [
        ...(measure.average > 0 ? [dashed] : []),
        ...(highest ? [line(highest, point => String(highest(point)), palette.plotOther)] : []),
        line(measure.value, measure.labelOf, palette.plot),
      ],
    });
  }

  const time = ToTimeFormat_hm(total.totalSecond);
  const pace = elapsedPace(average);
  return (
    <>
      {!hidden.has('distance') &&
        total.totalDistance > 0 &&
        block('distance', '距离(km)', summary, {
          left: {},
          bars: bars(
            'distance',
            point => point.totalDistance,
            ({totalDistance: km}) => (km >= 1 || (mode === 'ALL' && km > 0) ? String(km) : ''),
          ),
        })}
      {!hidden.has('time') &&
        total.totalSecond > 0 &&
        block('time', '时间(HH:mm)', timeText(mode, time, average), {
          left: {
            text: ToTimeFormat_hm,
            ticks: timeTicks(Math.max(...points.map(point => point.totalSecond))),
          },
          bars: bars(
            'time',
            point => point.totalSecond,
            point => point.totalTime,
          ),
        })}
      {lines('pace', '平均配速(mm:ss/km)', {
        value: point => point.speed,
        labelOf: point => point.pace,
        average: speedOf(pace),
        averageLabel: ToPaceFormat(pace),
        left: {text: GetPaceBySpeed},
      })}
      {lines('cadence', '平均步频(spm)', {
        value: point => point.cadence,
        labelOf: point => String(point.cadence),
        average: cadenceOf(average),
        averageLabel: String(cadenceOf(average)),
        left: {ticks: CADENCES},
      })}
      {lines('heart', '最高・平均心率(bpm)', {
        value: point => point.heartRate,
        labelOf: point => String(point.heartRate),
        highest: point => point.maxHeart,
        average: heartRateOf(average),
        averageLabel: String(heartRateOf(average)),
        left: {},
      })}
    </>
  );
}

const MINUTE = 60;
const STEPS = [10, 30, 60, 120, 300, 600, 1200, 3000, 6000, 12_000, 30_000].map(minutes => minutes * MINUTE);

/** Round times up to the highest one. */
function timeTicks(highest: number): number[] {
  const step = STEPS.find(step => highest / step <= 6) ?? highest / 5;
  return Array.from({length: Math.floor(highest / step) + 1}, (_, place) => place * step);
}

/** The average of a page of days is that of all time. */
function timeText(mode: Mode, time: string, allTime: Sums): string {
  if (mode === '日') return `${time} / ${ToTimeFormat_hm(allTime.totalSecond)}`;
  return mode === '月' ? `时间${time}` : time;
}
