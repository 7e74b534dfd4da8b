/*
 * Shows, for a full marathon time and a late kilometre, when the runner may arrive there, with the
 * pace up to that point and the pace for the rest. The typed time, the point and the range are
 * state of the screen, and each render joins them into one checkpoint. The table, the PDF and the
 * text are all made from that checkpoint, so they agree. Time and point are also kept as tool
 * inputs and read back when the screen opens, while the range starts at 5 each time.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {keepToolInputs, toolInput} from '@/shell/toolInputs';
import {FULL} from '@/tools/page/figures';
import type {ToolPageParams} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {DropDown} from '@/ui/DropDown';
import {RadioButtons} from '@/ui/RadioButtons';
import {ScrollView} from '@/ui/ScrollView';
import {Table} from '@/ui/Table';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';
import {arrivalsAt, createHtml, createTxt, pdfName} from './checkpoint';
import {keepFinishTime} from './finishTime';
import {ShareButtons} from './ShareButtons';
import {TimeField} from './TimeField';
import {tidyTime, worthOf} from './typedTimes';

/**
 * The index runs from 0 to 11, which gives the points "30" to "41".
 */
const POINTS = Array.from({length: 12}, (_, at) => String(30 + at));
const RANGES = ['2', '3', '4', '5', '6', '7', '8'];

const HELP =
  '前35km靠训练，后7km靠信念，最后200m靠执念\n\n传统配速表是为了确认&控制配速\n信念配速表是为了提升‘心力’\n保持心力🉑\uFE0F发挥体力\n\n前面都是热身，真正的马拉松从35km开始\n体内糖原有限，大脑只消耗糖。比赛中不要用脑去计算，打印好带着，在后半程的指定公里处(比如30，35，40等)，查询最低配速。 只要不跌破最低配速，就能完成目标，会信心大增，甚至提速。';

/** How slow a runner may get to a late point of a marathon, and how fast the rest must be then. */
export function BackupPaceChart({route: {params}}: {route: {params?: ToolPageParams}}) {
  // With || an empty kept text gives way to the default as well, not only a missing one.
  const [text, setText] = useState(toolInput('finish_input_time') || '3:30');
  const [km, setKm] = useState(toolInput('km') || POINTS[0]);
  const [range, setRange] = useState('5');
  const fontSize = useFontSize();
  // The typed time is hours and minutes, so its worth is in minutes: 3:30 is 210, and times 60
  // that makes 12600 seconds. Point and range are kept as texts for the controls and become
  // numbers only here.
  const checkpoint = {seconds: worthOf(text) * 60, km: Number(km), range: Number(range)};

  // Runs when the field is left. Until then the state holds the digits as typed, and nothing is
  // kept.
  function accept(digits: string) {
    // "3:30" has four characters and passes; a time such as "10:30" has five and is refused. The
    // text then stays as typed, and the time kept before stays too.
    const time = tidyTime(digits);
    // The field holds one digit for the hours.
    if (time.length > 4) return;
    setText(time);
    keepFinishTime('finish_input', time);
  }
  // Takes the text of the item and not its index, since the state, the heading and the kept input
  // all use the text.
  function chooseKm(point: string) {
    setKm(point);
    keepToolInputs({km: point}, {untilRestart: true});
  }

  // The last heading names the distance left after the point, with three decimals, so to the
  // metre. The PDF and the text are handed over as functions and are built from the checkpoint of
  // the latest render when they are asked for.
  return (
    <View style={styles.screen}>
      <AppTitle title={params?.description} />
      <View style={styles.top}>
        <TimeField label="全马完赛时间" value={text} onType={setText} onLeave={accept} />
        <View style={styles.sentence}>
          <Text size={14}>在</Text>
          <DropDown
            label="公里"
            value={km}
            items={POINTS}
            width={80}
            height={40}
            size={14}
            onSelect={(_, point) => chooseKm(point)}
          />
          <Text size={14}>km的信念配速表</Text>
        </View>
      </View>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.box}>
          <Table
            head={[`${km}km时间`, `${km}km配速`, `剩余${(FULL - checkpoint.km).toFixed(3)}配速`]}
            columns={[2, 2, 3]}
            fontSize={fontSize(12)}
            rows={arrivalsAt(checkpoint).map(({time, soFar, after, isEven}) =>
              [time, soFar, after].map(cell => (
                <Text key={cell} size={13} style={[styles.cell, isEven && styles.even]}>
                  {cell}
                </Text>
              )),
            )}
          />
        </View>
        <ShareButtons
          pdf={() => ({name: pdfName(checkpoint), html: createHtml(checkpoint)})}
          txt={() => createTxt(checkpoint)}
        />
        <View style={styles.sentence}>
          <Text size={13}>分钟区间</Text>
          <RadioButtons
            items={RANGES.map(value => ({value, label: value}))}
            value={range}
            onSelect={setRange}
          />
        </View>
        <Text size={12} selectable style={styles.help}>
          {HELP}
        </Text>
      </ScrollView>
    </View>
  );
}

/**
 * The even row gets both cell and even; the later style wins, so its colour replaces the accent.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  top: {borderBottomWidth: StyleSheet.hairlineWidth, borderColor: palette.line, paddingBottom: space.xs},
  sentence: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s},
  page: {padding: space.s, paddingBottom: 60, gap: space.s},
  box: {padding: space.xs, borderWidth: 1, borderRadius: 6, borderColor: palette.line},
  cell: {textAlign: 'center', color: palette.accent},
  even: {color: palette.heading, fontWeight: '700'},
  help: {
    padding: space.s,
    lineHeight: 20,
    borderRadius: 6,
    backgroundColor: palette.aside,
    color: palette.muted,
  },
});
