/*
 * Turns one pace per kilometre into the tables of a half and a full marathon. The text is the only
 * state; the seconds and both finishing times are worked out from it at each render, so the tables
 * follow the typing. Leaving the field tidies the pace and keeps it.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {keepToolInputs, toolInput} from '@/shell/toolInputs';
import {clock, FULL, HALF} from '@/tools/page/figures';
import {AppTitle} from '@/ui/AppTitle';
import {Tabs} from '@/ui/Tabs';
import {palette} from '@/ui/theme';
import {PaceChart} from './PaceChart';
import {TimeField} from './TimeField';
import {tidyTime, worthOf} from './typedTimes';

/** Where one pace leads, and the times on the way. */
export function KmPace() {
  const [text, setText] = useState(toolInput('pace_input_pace') || '5:00');
  const paceSecond = worthOf(text);

  function accept(digits: string) {
    const pace = tidyTime(digits);
    // Split after tidying, when the colon is in place: 5:30 is kept as 5, as 30 and as the whole
    // text.
    const [minutes, seconds] = pace.split(':').map(Number);
    setText(pace);
    keepToolInputs(
      {pace_input_minutes: minutes, pace_input_seconds: seconds, pace_input_pace: pace},
      {untilRestart: true},
    );
  }
  // Called as a function: a component defined in here would be a new one at each render and lose
  // its state.
  const race = (isFull: boolean) => (
    <PaceChart
      paceSecond={paceSecond}
      finishTime={clock(paceSecond * (isFull ? FULL : HALF))}
      isFull={isFull}
    />
  );
  return (
    <View style={styles.page}>
      <AppTitle title="马拉松配速表" />
      <TimeField label="每公里配速" value={text} onType={setText} onLeave={accept} />
      <Tabs
        first={1}
        tabs={[
          {title: '半马', page: race(false)},
          {title: '全马', page: race(true)},
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: palette.surface}});
