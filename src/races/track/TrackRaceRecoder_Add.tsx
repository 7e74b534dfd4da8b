/*
 * Collects the set-up of a track race and hands it to the timing screen. Distances are kept as
 * text while they are typed and turned into numbers where they are needed; laps and remainder are
 * derived on each render and not stored. The list of athletes lives here, and its rows report
 * their changes back by key. Nothing is saved on the way: confirming checks the entries and passes
 * everything on as route parameters.
 */
import {useRef, useState} from 'react';
import {type ScrollView as NativeScrollView, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {delNoNumber, getSysDate} from '@/shell/CommonUtil';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {RadioButtons} from '@/ui/RadioButtons';
import {ScrollView} from '@/ui/ScrollView';
import {closeSwipedRow, SwipeFieldsArea} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {Field, Label} from '../fields';
import {AthleteFields, type TypedAthlete} from './AthleteFields';
import {lapsOf} from './athletes';

/**
 * Isn't a number on purpose of the comparison: it can't be mistaken for a distance, and choosing
 * it empties the field.
 */
const BY_HAND = 'hand';
/**
 * Apart from the last, the values are metres as text and go into the distance field as they stand.
 */
const DISTANCES = [
  {label: 'full', value: '42200'},
  {label: 'half', value: '21100'},
  {label: '10k', value: '10000'},
  {label: '5k', value: '5000'},
  {label: '其他', value: BY_HAND},
];

const noAthlete = {bibNo: '', name: ''};

/** What a race on the track needs before its gun: how far, how long a lap is, and who runs. */
export function TrackRaceRecoder_Add({navigation}: ScreenProps<'TrackRaceRecoder_Add'>) {
  const page = useRef<NativeScrollView>(null);
  // Set when a row is added and read once the content has changed its size. It is a ref because
  // changing it needs no render.
  const hasGrown = useRef(false);
  // Starts at 1 because the first athlete has key 0. Numbers aren't given out again after a
  // deletion, so React can't mistake a new row for a removed one.
  const nextKey = useRef(1);
  const [raceName, setRaceName] = useState('秋季运动会');
  // The choice and the distance are separate: the choice marks a button and unlocks the field,
  // while the distance is what counts. Their initial values have to agree.
  const [choice, setChoice] = useState('5000');
  const [distance, setDistance] = useState('5000');
  const [lapDistance, setLapDistance] = useState('400');
  const [athletes, setAthletes] = useState<TypedAthlete[]>([{...noAthlete, key: 0}]);
  // An emptied field counts as 0 here, so `lapsOf` has to cope with a distance or a lap of 0 while
  // the runner's data is still being typed.
  const {lapCount, remainder} = lapsOf(Number(distance), Number(lapDistance));

  // Without an argument the new row is empty. For a copy, bib and name are picked out and the key
  // is left behind, as two rows with one key would be edited and deleted together. The copy goes
  // to the end of the list, not next to its source.
  function add({bibNo, name} = noAthlete) {
    closeSwipedRow();
    hasGrown.current = true;
    setAthletes([...athletes, {bibNo, name, key: nextKey.current++}]);
  }
  function remove(key: number) {
    closeSwipedRow();
    // The last athlete can't be removed. The button that takes away the final row relies on this,
    // since it reads the key of the last entry without a check.
    if (athletes.length > 1) setAthletes(athletes.filter(athlete => athlete.key !== key));
  }

  function confirm() {
    // -1 when every athlete has both a bib and a name.
    const unnamed = athletes.findIndex(({bibNo, name}) => !bibNo || !name);
    // The first gap found is the one reported, from the top of the form down. A distance of 0
    // counts as missing, like an empty one. If the second athlete lacks a name, `unnamed` is 1 and
    // the message speaks of number 2.
    const missing =
      (!raceName && '比赛名称') ||
      (!Number(distance) && '比赛距离') ||
      (!Number(lapDistance) && '单圈距离') ||
      (unnamed >= 0 && `第 ${unnamed + 1} 位运动员的数据`);
    if (missing) {
      showMessage(`\r\n请输入${missing}！`);
      return;
    }
    // The keys served the form and are dropped; from here on the athletes are told apart by their
    // place in the list.
    navigation.navigate('TrackRaceRecoder_Run', {
      day: getSysDate(),
      raceName,
      distance: Number(distance),
      lapDistance: Number(lapDistance),
      lapCount,
      remainder,
      athletList: athletes.map(({bibNo, name}) => ({bibNo, name})),
    });
  }

  // `add` is wrapped so that the press event doesn't arrive as the athlete to copy.
  const buttons = [
    {label: '加名额', onPress: () => add()},
    {label: '减名额', onPress: () => remove(athletes[athletes.length - 1].key)},
    {label: '确定', onPress: confirm, color1: color.zizRun.run},
  ];
  return (
    <View style={styles.screen}>
      <AppTitle title="新增跑道比赛计时" />
      <SwipeFieldsArea style={styles.screen}>
        <ScrollView
          ref={page}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
          onContentSizeChange={() => {
            // Scrolling waits for this event because the new row has no height yet when `add`
            // runs; an earlier scroll would stop short of it.
            if (hasGrown.current) page.current?.scrollToEnd({animated: true});
            // Cleared at once, so that a later change in height, such as a deleted row, leaves the
            // page where it is.
            hasGrown.current = false;
          }}
        >
          <View style={styles.row}>
            <Label text="比赛名称" />
            <Field
              size={15}
              label="比赛名称"
              maxLength={20}
              value={raceName}
              onChangeText={setRaceName}
              style={styles.wide}
            />
          </View>
          <View style={[styles.row, styles.high]}>
            <Label text="比赛距离" />
            <View style={styles.wide}>
              <RadioButtons
                items={DISTANCES}
                value={choice}
                onSelect={value => {
                  setChoice(value);
                  // The field is emptied for typing by hand; otherwise it shows the chosen
                  // distance and can't be edited.
                  setDistance(value === BY_HAND ? '' : value);
                }}
              />
              <View style={styles.row}>
                <Field
                  size={15}
                  label="比赛距离"
                  inputMode="numeric"
                  maxLength={6}
                  editable={choice === BY_HAND}
                  value={distance}
                  onChangeText={text => setDistance(delNoNumber(text))}
                  style={[styles.number, choice !== BY_HAND && styles.fixed]}
                />
                <Text size={14}>米</Text>
              </View>
            </View>
          </View>
          <View style={styles.row}>
            <Label text="单圈距离" />
            <Field
              size={15}
              label="单圈距离"
              inputMode="numeric"
              maxLength={4}
              value={lapDistance}
              onChangeText={text => setLapDistance(delNoNumber(text))}
              style={styles.number}
            />
            <Text size={14} style={styles.wide}>
              {` ${lapCount} 圈`}
              {remainder > 0 && ` ${remainder} 米`}
            </Text>
          </View>
          <View>
            {athletes.map((athlete, index) => (
              <AthleteFields
                key={athlete.key}
                no={index + 1}
                athlete={athlete}
                canDelete={athletes.length > 1}
                onChange={changed =>
                  setAthletes(before => before.map(other => (other.key === changed.key ? changed : other)))
                }
                onCopy={() => add(athlete)}
                onDelete={() => remove(athlete.key)}
              />
            ))}
          </View>
        </ScrollView>
      </SwipeFieldsArea>
      <View style={styles.foot}>
        {buttons.map(button => (
          <View key={button.label} style={styles.wide}>
            <GradientButton height={TOUCH} {...button} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  content: {padding: space.m, gap: space.m},
  row: {flexDirection: 'row', alignItems: 'center', gap: space.s},
  high: {alignItems: 'flex-start'},
  wide: {flex: 1, minWidth: 0},
  number: {width: 100},
  fixed: {borderColor: 'transparent', color: palette.muted},
  foot: {flexDirection: 'row', gap: space.s, padding: space.m, paddingBottom: space.l},
});
