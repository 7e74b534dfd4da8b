/*
 * Edits the target of a free run and hands it on in one of two ways: as a plan day, or as the
 * params of the Time_Run screen. typedTarget fills the fields from the route's params, and
 * runTarget turns what was typed back into a target for both ways. Target and plan-day draft are
 * separate local states, joined only when the plan day is built.
 */
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PLAN_KINDS, type PlanDayDraft} from '@/plans/PlanDayForm';
import {PlanOrRun} from '@/plans/PlanOrRun';
import {isKeyWorkout} from '@/plans/planDays';
import {showMessage} from '@/platform/message';
import {useSettings} from '@/shell/settings';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {HeartRateAlert} from '@/types/heartRate';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {runTarget, typedTarget, validateInput} from './runTarget';
import {TargetFields} from './TargetFields';

const KINDS = [PLAN_KINDS.relaxed, PLAN_KINDS.aerobic, PLAN_KINDS.tempo, PLAN_KINDS.endurance];

/** The target of a free run, before it is run or saved as a plan day. */
export function Time_Add({navigation, route: {params}}: ScreenProps<'Time_Add'>) {
  // A route that names no kind gets the first of KINDS, so the order of that list decides the
  // default.
  const {from, planKind = KINDS[0].value, name = '', planDay = ''} = params;
  const gear = useSettingsButton({gpsSwitdh: true, runSwitch: true, noPlanRunSwitch: true});
  // The params count only at the first render; later ones don't replace what has been typed.
  const [typed, setTyped] = useState(() => typedTarget(params));
  const [draft, setDraft] = useState<PlanDayDraft>({kind: planKind, name, day: planDay});

  // Has a side effect: a message from validateInput is shown to the user and makes the answer
  // false. Without a message the answer is true.
  function isComplete() {
    const missing = validateInput(typed);
    if (missing) showMessage(missing);
    return !missing;
  }

  // toPlanDay spreads the draft first and the target last, so a member found in both would come
  // from the target. onRun makes its own check, and goes to the run only when that is true.
  return (
    <View style={styles.screen}>
      <AppTitle title="编辑跑步目标" next={gear} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <TargetFields typed={typed} onChange={setTyped} />
        <HeartRateRange />
      </ScrollView>
      <View style={styles.foot}>
        <PlanOrRun
          from={from}
          kinds={KINDS}
          draft={draft}
          onChange={setDraft}
          isComplete={isComplete}
          toPlanDay={() => ({...draft, point: isKeyWorkout(draft.kind), kbn: 'time', ...runTarget(typed)})}
          runLabel="  跑步"
          onRun={() => isComplete() && navigation.navigate('Time_Run', runTarget(typed))}
        />
        <Text size={12} style={styles.note}>
          {'目标距离/时间达成后，自动暂停。\n之后可手工操作继续跑，也可结束跑步。'}
        </Text>
      </View>
    </View>
  );
}

/** Outside this range the app speaks up during the run. */
function HeartRateRange() {
  const {warnHR} = useSettings();
  const navigation = useNavigation();
  // A limit that is switched off shows as dashes, whatever its value: 150 reads 150 when enabled
  // and --- when not.
  const limit = ({enable, value}: HeartRateAlert) => (enable ? value : '---');
  return (
    <View style={styles.heartRate}>
      <Text size={14} style={styles.range}>
        目标心率区间 {limit(warnHR.minHR)}
        {'\u3000〜\u3000'}
        {limit(warnHR.maxHR)}
      </Text>
      <ButtonWithHelp
        icon="FontAwesome/heartbeat"
        help="设置心率区间"
        iconColor={palette.accent}
        onPress={() => navigation.navigate('SetBpmZone', {description: '心率区间'})}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  content: {padding: space.l, gap: space.l},
  heartRate: {flexDirection: 'row', alignItems: 'center', gap: space.s},
  range: {flex: 1, color: color.topic.title},
  foot: {padding: space.l, paddingTop: space.m, gap: space.m},
  note: {textAlign: 'center', color: palette.muted},
});
