import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {PlanDayDraft} from '@/plans/PlanDayForm';
import {PlanOrRun} from '@/plans/PlanOrRun';
import {showMessage} from '@/platform/message';
import {delNoNumber, getSysDate} from '@/shell/CommonUtil';
import {saveSettings, useSettings} from '@/shell/settings';
import {speak} from '@/shell/speech';
import type {PlanDay} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {RadioButtons} from '@/ui/RadioButtons';
import {ScrollView} from '@/ui/ScrollView';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {Field, Label} from '../fields';
import {RaceHelp} from './RaceHelp';
import {DISTANCES, kilometresOf, nameOfDistance, spokenTarget, toRaceDistance, typedFinish} from './target';

const RACE_DAY = [{label: '比赛', value: '比赛日'}];

/** The target of a race, before it is run or saved as a plan day. */
export function RaceAdd({navigation, route: {params = {}}}: ScreenProps<'RaceAdd'>) {
  const {from, planDay = getSysDate(), name = '马拉松', inputFinish = '300', raceDistance} = params;
  const fontSize = useFontSize();
  const settings = useSettings();
  const [draft, setDraft] = useState<PlanDayDraft>({kind: RACE_DAY[0].value, name, day: planDay});
  const [distance, setDistance] = useState(() => kilometresOf(raceDistance));
  const [digits, setDigits] = useState(inputFinish);
  const [isGunTime, setIsGunTime] = useState(settings.isGunTime ?? true);
  const [raceAutoLock, setRaceAutoLock] = useState(settings.raceAutoLock ?? false);
  const distanceName = nameOfDistance(distance);

  function toNextPage() {
    const finishTime = typedFinish(digits);
    if (!finishTime) {
      showMessage('\n请输入完赛时间\n如：全马300、半马125、10km39\n');
      return;
    }
    const target = {name: draft.name, distance, distanceName, finishTime, isGunTime};
    void saveSettings({raceAutoLock, isGunTime});
    navigation.navigate('StartRace', target);
    speak(spokenTarget(target));
  }

  const toPlanDay = (): PlanDay => ({
    ...draft,
    point: true,
    kbn: 'race',
    distanceName,
    inputFinish: digits,
    raceDistance: toRaceDistance(distance),
  });

  const choice = (label: string, checked: boolean, onPress: () => void) => (
    <CheckBox label={label} checked={checked} onPress={onPress} height={TOUCH} fontSize={fontSize(14)} />
  );
  return (
    <View style={styles.screen}>
      <AppTitle title="编辑官方Stridon的完赛目标" />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Row label="比赛名称">
          <Field
            label="比赛名称"
            size={16}
            placeholder="xxxx马拉松"
            maxLength={20}
            value={draft.name}
            onChangeText={typed => setDraft({...draft, name: typed})}
            style={styles.wide}
          />
        </Row>
        <Row label="比赛距离">
          <RadioButtons
            items={DISTANCES}
            value={distanceName ? String(distance) : DISTANCES[0].value}
            onSelect={value => setDistance(Number(value))}
            size={15}
            isColumn
          />
        </Row>
        <Row label="完赛时间">
          <Field
            label="完赛时间"
            size={20}
            inputMode="numeric"
            maxLength={3}
            value={digits}
            onChangeText={text => setDigits(delNoNumber(text))}
            style={{width: fontSize(20) * 3.5}}
          />
          <View style={styles.choices}>
            {choice('枪声成绩', isGunTime, () => setIsGunTime(!isGunTime))}
            {choice('净成绩', !isGunTime, () => setIsGunTime(!isGunTime))}
          </View>
        </Row>
        <Row label="自动锁定">
          <View style={styles.wide}>
            {choice('点击[过xKm]后，锁定画面，免得误操作', raceAutoLock, () =>
              setRaceAutoLock(!raceAutoLock),
            )}
          </View>
        </Row>
        <RaceHelp />
      </ScrollView>
      <View style={styles.foot}>
        <PlanOrRun
          from={from}
          kinds={RACE_DAY}
          draft={draft}
          onChange={setDraft}
          toPlanDay={toPlanDay}
          runLabel="  比赛"
          onRun={toNextPage}
        />
      </View>
    </View>
  );
}

const Row = ({label, children}: {label: string; children: React.ReactNode}) => (
  <View style={styles.row}>
    <Label text={label} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  content: {padding: space.l, gap: space.m},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: space.m},
  wide: {flex: 1, minWidth: 0},
  choices: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m},
  foot: {padding: space.l, paddingTop: space.m},
});
