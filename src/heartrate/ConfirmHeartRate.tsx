/*
 * Shows the heart rate stored with a run above a working copy, and hands the working copy back to
 * the calling screen once the runner agrees. Three sources can fill the working copy: the recorded
 * series, a series read from the clipboard when the screen opens, and the health store. Both
 * series hold one rate a second from the start of the run, so sources are cut to start and
 * totalSecond before they are taken over. Trimming changes the working copy alone; the run is
 * reached only through callbackSetHeartRate, behind a question.
 */
import dayjs from 'dayjs';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {readClipboard, writeClipboard} from '@/platform/clipboard';
import {healthStore} from '@/platform/healthStore';
import {showMessage} from '@/platform/message';
import {isPacked, recoveryZipHR} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import type {IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {SHORTEST_GRAPH} from './graph';
import {HeartGraph} from './HeartGraph';
import {allowHealthStore} from './health';
import {
  heartRateCode,
  readHeartRateCode,
  seriesFor,
  seriesOfSamples,
  type TimedSeries,
  withoutRates,
} from './series';
import {type Trim, TrimRow} from './TrimRow';

/** Mends the heart rate of a stored run: out of another run, out of the health store, or by taking wrong rates away. */
export function ConfirmHeartRate({navigation, route: {params}}: ScreenProps<'ConfirmHeartRate'>) {
  const {date, startTimeMilliSecond, totalSecond, callbackSetHeartRate} = params;
  const settings = useSettings();
  const width = useWindow().width - 2 * space.m;
  // The function form makes open run on the first render only. There is no setter, so recorded
  // stays as it was when the screen opened, and the upper graph remains a fixed comparison while
  // working changes below it.
  const [{recorded, canCopy}] = useState(() => open(params));
  // A series that can't be copied leaves the working copy empty, and the lower graph then waits
  // for the clipboard or the health store.
  const [working, setWorking] = useState(canCopy ? recorded : []);
  const [trim, setTrim] = useState<Trim>({isAll: false, from: '', to: ''});
  const [isLoading, setIsLoading] = useState(false);

  // Cuts the start down to a whole second, so that second 0 of a series falls on a full clock
  // second: 1700000000123 becomes 1700000000000. A missing start, or one of 0, falls back to the
  // date of the run.
  const start = startTimeMilliSecond ? Math.trunc(startTimeMilliSecond / 1000) * 1000 : dayjs(date).valueOf();
  // Shorter series count as none, both here and for the working copy: the graph gives way to a
  // note and the buttons that need the series are left out.
  const hasRecorded = recorded.length >= SHORTEST_GRAPH;
  const hasWorking = working.length >= SHORTEST_GRAPH;

  // Looks at the clipboard once, on opening. A text from which no copy is read passes without a
  // word; one on which the reading throws brings the message about an incomplete copy.
  useEffect(() => {
    void readClipboard().then(text => {
      try {
        const copy = readHeartRateCode(text);
        if (copy) offer(copy);
      } catch {
        showMessage('\r\n拷贝的内容不完整。');
      }
    });
  }, []);

  // Fits a copied series to this run before asking. When seriesFor gives nothing for this start
  // and length, the copy is dropped silently, since the clipboard was read without the runner
  // asking for it.
  function offer(copy: TimedSeries) {
    const series = seriesFor(copy, start, totalSecond);
    if (!series) return;
    showMessage('\r\n要使用拷贝的心率么?\r\n', [
      {text: 'No，再想想', style: 'cancel'},
      {text: 'Yes，确定', onPress: () => setWorking(series)},
    ]);
  }

  // Copies the recorded series, not the trimmed one, together with the shortened start, by which
  // the other run can line the seconds up. The message appears only if the clipboard took the
  // text.
  async function copyHR2Clipboard() {
    const isCopied = await writeClipboard(
      heartRateCode({startTimeMilliSecond: start, heartRateData: recorded}),
    );
    if (isCopied) showMessage("\r\n心率数据已经拷贝，可粘贴到'起跑时间相近'的其他跑步结果\n");
  }

  /** An empty series takes the heart rate out of the run. */
  const handBack = (question: string, series: number[]) =>
    showMessage(question, [
      {text: '不', style: 'cancel'},
      {
        text: '是的，确定',
        // The series goes to the caller before the screen closes. The caller gets start too, which
        // for a run stored without one is the value worked out from its date.
        onPress: () => {
          callbackSetHeartRate(start, series);
          navigation.goBack();
        },
      },
    ]);

  // Works in two ways. With no working copy, or with everything chosen, it asks and then empties
  // the heart rate of the run itself. Otherwise it takes a range of rates out of the working copy
  // without asking, which reaches the run only through confirmClick.
  function deleteClick() {
    if (!hasWorking || trim.isAll) {
      handBack('\r\n确定要删除整体心率数据么？\r\n', []);
    } else if (trim.from === '' && trim.to === '') {
      showMessage('\r\n请输入要删除的心率值\r\n');
    } else {
      // An empty field leaves its side open: 180 and nothing gives 180 to 999, nothing and 60
      // gives 1 to 60. The lower end starts at 1 because 0 stands for a second without a reading.
      setWorking(withoutRates(working, Number(trim.from || 1), Number(trim.to || 999)));
      showMessage('\r\n已删除\r\n');
    }
  }

  // After trimming, a series may hold nothing but zeros. It is then handed back as an empty one,
  // so the run ends up without heart rate instead of with a row of blanks.
  const confirmClick = () =>
    handBack(
      '\r\n确定要使用重读的心率数据么？\r\n如果原来有数据，将会被覆盖\r\n',
      working.some(rate => rate > 0) ? working : [],
    );

  async function readHealthStore() {
    if (!healthStore) return;
    setIsLoading(true);
    await allowHealthStore(healthStore);
    // The end is reckoned in milliseconds: a run of 3600 seconds reads up to start + 3600000. A
    // failed read counts as no samples, so the steps below still run and the buttons are enabled
    // again.
    const samples = await healthStore.read(start, start + 1000 * totalSecond).catch(() => []);
    const series = seriesOfSamples(samples, start, totalSecond);
    series ? setWorking(series) : showMessage('\r\n没有读到心率数据\r\n');
    setIsLoading(false);
  }

  // The conditions yield mixed values, such as a store object or a number, hence unknown. The list
  // below turns them into booleans with !!, because a bare 0 would be rendered as text outside a
  // Text. Each help text also serves as the key and has to differ from the others.
  const buttons: {help: string; icon: IconName; isThere: unknown; onPress: () => void}[] = [
    {
      help: '复制当时心率\n到重读心率\n(用于指定删除)',
      icon: 'MaterialCommunityIcons/arrow-down-bold',
      isThere: canCopy,
      // Also undoes trimming, as it puts the untouched recorded series back.
      onPress: () => setWorking(recorded),
    },
    {
      help: '拷贝当时心率\n粘贴到其他跑步\n(跑步时间重叠)',
      icon: 'MaterialCommunityIcons/content-copy',
      isThere: canCopy,
      onPress: copyHR2Clipboard,
    },
    {
      help: '读取[健康App]\n中的心率',
      icon: 'MaterialCommunityIcons/heart-plus-outline',
      // Without a start it would be the heart rate at midnight.
      isThere: healthStore && startTimeMilliSecond,
      onPress: readHealthStore,
    },
    {
      help: '删除心率',
      icon: 'MaterialCommunityIcons/delete-outline',
      isThere: hasRecorded || hasWorking,
      onPress: deleteClick,
    },
    {
      help: '使用重读心率',
      icon: 'MaterialCommunityIcons/check',
      isThere: hasWorking,
      onPress: confirmClick,
    },
  ];
  // Shared by both graphs, so that they have the same zones and time axis and can be compared by
  // eye. Zones given with the route win over those of the settings.
  const graph = {
    zone: params.zone ?? settings.zone,
    totalSecond,
    borderWidth: 1,
    borderColor: palette.line,
    width,
  };
  return (
    <View style={styles.screen}>
      <AppTitle title={`${date} 跑步心率`} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {hasRecorded ? (
          <HeartGraph {...graph} heartRateData={recorded} title="当时心率(bpm)" />
        ) : (
          <Note text="跑步记录中没有心率数据" />
        )}
        {hasWorking ? (
          <>
            <HeartGraph {...graph} heartRateData={working} title="重读心率(bpm)" />
            <TrimRow trim={trim} onChange={setTrim} />
          </>
        ) : (
          <Note text={'没有从剪切板读到心率数据\n可从跑步时间重叠的跑步数据中拷贝未压缩的心率数据'} />
        )}
        <View style={styles.buttons}>
          {buttons.map(
            ({help, icon, isThere, onPress}) =>
              !!isThere && (
                <View key={help} style={styles.button}>
                  <ButtonWithHelp
                    showHelp
                    help={help}
                    icon={icon}
                    btnSize={44}
                    iconSize={22}
                    iconColor={palette.accent}
                    disabled={isLoading}
                    onPress={onPress}
                  />
                </View>
              ),
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/** The stored series second by second. What was packed has lost its seconds, and is only shown. */
function open({totalSecond, ...stored}: ScreenProps<'ConfirmHeartRate'>['route']['params']) {
  const recorded = recoveryZipHR(totalSecond, stored, GlobalState.MAX_HEART_RATE_DATA_COUNT);
  // Being long enough isn't sufficient: a packed series no longer matches a rate to its second, so
  // trimming it or pasting it into another run would put rates at wrong times.
  return {recorded, canCopy: recorded.length >= SHORTEST_GRAPH && !isPacked(stored, totalSecond)};
}

const Note = ({text}: {text: string}) => (
  <Text size={12} style={styles.note}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  content: {padding: space.m, gap: space.m, paddingBottom: 100},
  note: {
    padding: space.l,
    lineHeight: 22,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: color.info.border,
    color: palette.muted,
    backgroundColor: palette.surface,
  },
  buttons: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', rowGap: space.m},
  button: {minWidth: 90, alignItems: 'center'},
});
