/*
 * Sets whether runs record the heart rate and whether it comes from the health app or from a
 * Bluetooth strap. Both choices live in the shared settings, which the parts of the screen read
 * for themselves; they are saved when the screen closes. The shared `heartRate` is held while the
 * screen is open and is told to follow each change of source. Below the choice stands either the
 * help for the health app or the list of remembered straps with its hints.
 */
import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {healthStore} from '@/platform/healthStore';
import {searchNeedsLocation} from '@/platform/strap';
import {heartRateStraps} from '@/records/lists';
import {changeSettings, saveSettings, useSettings} from '@/shell/settings';
import {useStoredList} from '@/shell/storedList';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {HeartRateHelp} from './HeartRateHelp';
import {HeartRateFigure} from './HeartRateWidget';
import {heartRate, useHeartRate} from './heartRate';
import {StrapRow, statusToMessage} from './StrapRow';
import {WAYS_TO_RUN, WaysToRun} from './WaysToRun';

/** Heart rate in runs on or off, where it comes from, and the remembered straps. */
export function BlueTooth({route: {params}}: ScreenProps<'BlueTooth'>) {
  const {heartRate_running, heartRate_source} = useSettings();
  // Any source other than 'BLE' counts as the health app, both for the check marks and for the
  // part shown below.
  const isStrap = heartRate_source === 'BLE';

  // The hold lasts as long as the screen: what `hold` returns must be called on leaving, or it
  // would never be let go. Changes made here are saved in the same place, once, instead of at each
  // press.
  useEffect(() => {
    const letGo = heartRate.hold(() => true);
    return () => {
      letGo();
      void saveSettings();
    };
  }, []);
  // Whatever `offerStraps` returns goes to React as the clean-up, so it runs before the next offer
  // and on leaving. A change of source offers anew.
  useEffect(() => heartRate.offerStraps(), [isStrap]);

  // Makes the handler for one source. `follow` is given no source, so the setting has to be
  // changed before it is called.
  const choose = (source: typeof heartRate_source) => () => {
    changeSettings({heartRate_source: source});
    heartRate.follow();
  };
  // The choice of a source appears only where the phone has a health store. The part below it goes
  // by the setting alone.
  return (
    <View style={styles.screen}>
      <AppTitle title={params?.description} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.box}>
          <View style={styles.running}>
            <Icon name="FontAwesome/heartbeat" size={20} color={palette.muted} />
            <View style={styles.label}>
              <Text size={14}>跑步中，记录实时心率</Text>
              <Text size={10} style={styles.note}>
                可在跑步画面，长按心率图标强制关闭
              </Text>
            </View>
            <Switch
              label="记录实时心率"
              value={heartRate_running}
              onValueChange={isOn => changeSettings({heartRate_running: isOn})}
            />
          </View>
        </View>
        {healthStore && (
          <View style={styles.box}>
            <Text size={12} style={styles.caption}>
              数据来源
            </Text>
            <Source label="读取[健康App]中的心率" isChosen={!isStrap} onPress={choose('HEALTH')} />
            <Text size={10} style={[styles.note, styles.indented]}>
              可以在[跑步结果]重新读入健康App的心率数据
            </Text>
            <Source label="直接读取蓝牙心率设备" isChosen={isStrap} onPress={choose('BLE')} />
          </View>
        )}
        {isStrap ? <Straps /> : <FromHealthStore />}
      </ScrollView>
    </View>
  );
}

/**
 * Keeps no state: the mark follows the setting. Pressing the chosen source again therefore leaves
 * it checked, as with a radio button.
 */
function Source({label, isChosen, onPress}: {label: string; isChosen: boolean; onPress: () => void}) {
  const fontSize = useFontSize();
  return (
    <View style={styles.source}>
      <CheckBox
        label={label}
        checked={isChosen}
        onPress={onPress}
        height={TOUCH}
        iconSize={20}
        fontSize={fontSize(14)}
      />
    </View>
  );
}

const Figure = ({children}: {children: ReactNode}) => <View style={styles.figure}>{children}</View>;

/**
 * The figure is left out while recording is off; the help stays. `Straps` shows its figure in
 * either case, as the heart in it is what starts a search, according to the first hint.
 */
function FromHealthStore() {
  const {heartRate_running} = useSettings();
  return (
    <>
      {heartRate_running && (
        <Figure>
          <HeartRateFigure />
        </Figure>
      )}
      <HeartRateHelp />
    </>
  );
}

/**
 * The remembered straps come from the stored list, the state of the connection from
 * `useHeartRate`; `statusToMessage` joins the two for each row.
 */
function Straps() {
  const {rows} = useStoredList(heartRateStraps);
  const now = useHeartRate();
  // Closes the row before its strap goes. The list is changed by a function, so the strap is taken
  // out of the list as stored and not out of the rows of this render.
  const remove = (id: string) => {
    closeSwipedRow();
    void heartRateStraps.change(straps => straps.filter(strap => strap.id !== id));
  };
  return (
    <>
      <Text size={14} style={styles.title}>
        我的设备
      </Text>
      <View style={styles.box}>
        {rows.length === 0 && (
          <Text size={13} style={styles.none}>
            没有设备
          </Text>
        )}
        <SwipeArea>
          {rows.map(strap => (
            <SwipeRow
              key={strap.id}
              width={80}
              buttons={
                <SwipeButton
                  label="删除"
                  background={color.ResultList.hiddenRow.delBg}
                  onPress={() => remove(strap.id)}
                />
              }
            >
              <StrapRow
                strap={strap}
                height={60}
                message={statusToMessage(strap, now)}
                onPress={() => {
                  // A tap on a strap also closes a row that was swiped open, so no delete button
                  // stays behind while it connects.
                  closeSwipedRow();
                  heartRate.choose(strap);
                }}
              />
            </SwipeRow>
          ))}
        </SwipeArea>
      </View>
      <Figure>
        <HeartRateFigure />
      </Figure>
      <View style={styles.box}>
        <Hints />
      </View>
      <View style={styles.box}>
        <WaysToRun ways={WAYS_TO_RUN} />
      </View>
    </>
  );
}

/** The heart stands for the icon of the figure above. */
const HINTS = [
  '1.点击上面的♥可搜索&连接蓝牙设备\n\u3000手表要开启[心率推送]',
  '2.成功连接的设备会显示在[我的设备]，可点击连接',
  '3.左滑可以从[我的设备]删除不要的设备',
  '4.打开跑步画面，会自动连接，也可手工选择设备。\n\u3000需在[一般设置]开启[记录实时心率]',
  '5.在跑步画面，未连接时点击♥，可再次搜索&连接',
  '6.我的设备会固定显示在搜索结果',
];

/**
 * The text of a hint is its key too, so no two may be alike. The numbers are part of the texts: a
 * hint added to `HINTS` must also move the 7 of the warning below.
 */
const Hints = () => (
  <View style={styles.hints}>
    {HINTS.map(hint => {
      // The first hint splits into "1.点击上面的" and the text from "可搜索" on, with the icon between
      // them. A hint without a heart leaves `after` undefined and gets no icon. A heart must have
      // text after it, and there may be only one: the icon depends on that text, and whatever
      // follows a second heart is lost.
      const [before, after] = hint.split('♥');
      return (
        <Text key={hint} size={12} style={styles.hint}>
          {before}
          {after && <Icon name="FontAwesome/heartbeat" size={14} color={palette.muted} />}
          {after}
        </Text>
      );
    })}
    {searchNeedsLocation && (
      <Text size={12} style={styles.warning}>
        7.必须有GPS定位权限
      </Text>
    )}
  </View>
);

/**
 * `overflow` in `box` clips the rows and the delete buttons behind them to the rounded corners.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  content: {padding: space.m, gap: space.m, paddingBottom: 100},
  box: {
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
    overflow: 'hidden',
  },
  running: {flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m},
  label: {flex: 1, gap: 2},
  note: {color: palette.muted},
  caption: {paddingTop: space.s, paddingHorizontal: space.m, color: palette.muted},
  indented: {paddingLeft: 42, paddingBottom: space.xs},
  source: {paddingHorizontal: space.m},
  title: {color: palette.heading},
  none: {padding: space.l, textAlign: 'center', color: palette.muted},
  // Its figures are white, as on the screens of runs.
  figure: {padding: space.m, borderRadius: 8, backgroundColor: color.zizRun.bg},
  hints: {padding: space.m, gap: space.m},
  hint: {lineHeight: 20, color: palette.ink},
  warning: {lineHeight: 20, color: palette.alarm},
});
