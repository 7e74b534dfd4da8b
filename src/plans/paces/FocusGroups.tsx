/*
 * Edits a list of marathon targets as local rows and writes them to the settings in one go. The
 * rows start from the stored groups, and typing, adding and deleting change the local state alone.
 * `confirm` checks all rows, turns them into groups and saves them; after a successful save it
 * reports the change and then leaves. Rows are known by an id rather than by their place, so that
 * deleting one doesn't mix up the fields of the others.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import {TypedField} from '@/shell/TypedField';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {Note} from '../Note';
import type {TargetProps} from './MyTarget';
import {carried, isTarget, SLOWEST, toFocusGroups} from './targetGroup';

const HOW_TO_USE = '设置的组别显示在 [跑步] - [跑步 - 完赛成绩分组] \r\n可乱序输入，保存时会自动排序';
/**
 * Targets are hours and minutes written as one number: 245 is 2:45. They replace the whole list.
 */
const USUAL = [245, 250, 300, 315, 330, 345, 400, 415, 430, 445];
/**
 * From this many rows on, both buttons that fill the list are disabled.
 */
const MOST = 15;

/** A line of the list; its target is 0 while it is empty. */
type Entry = {id: number; target: number};

/**
 * Ids count up from `firstId`: two targets from 7 on get 7 and 8.
 */
const entriesOf = (targets: readonly number[], firstId = 0): Entry[] =>
  targets.map((target, place) => ({id: firstId + place, target}));

/** The marathon targets whose paces the editor offers beside the runner's own. */
export function FocusGroups({isPage, onChange, onDone}: TargetProps) {
  // The first stored group isn't offered for editing. The function form reads the settings on the
  // first render alone, so later renders keep what was typed.
  const [entries, setEntries] = useState(() =>
    entriesOf(GlobalState.config.paceDataMarathon.slice(1).map(({colorNameE}) => Number(colorNameE))),
  );
  // One above the highest id in use, or 0 for an empty list. The length wouldn't do: with ids 0
  // and 2 left after a deletion it would give 2 again, and two rows would share a key.
  const nextId = entries.reduce((highest, {id}) => Math.max(highest, id), -1) + 1;
  const isFull = entries.length >= MOST;

  function change(id: number, target: number) {
    setEntries(before => before.map(entry => (entry.id === id ? {id, target} : entry)));
  }

  // Tidies a row once its field is left. A target out of range is named in a message but stays in
  // the row to be corrected, so `confirm` has to check again. An empty field is passed over
  // without a message.
  function leave(id: number, digits: string) {
    const target = carried(parseWholeNumber(digits));
    if (digits && !isTarget(target)) showMessage('\n关注组别超出范围 : 200~615之间\n');
    change(id, target);
  }

  function add() {
    const last = entries.at(-1)?.target;
    // 245 + 15 is 260, which isn't a time, hence `carried`. An empty last row (0) gives `SLOWEST`
    // here, which leads to another empty row below.
    const next = last ? carried(last + 15) : SLOWEST;
    // An empty list gets two rows to start with. Otherwise one row is added, left empty when the
    // next step would reach `SLOWEST` or pass it.
    const added = last === undefined ? [245, 300] : [next < SLOWEST ? next : 0];
    setEntries([...entries, ...entriesOf(added, nextId)]);
  }

  async function confirm() {
    // A field may still be typed into.
    const targets = entries.map(({target}) => carried(target));
    // The first wrong row is the one named; its place counts from 0, the numbers on the screen
    // from 1.
    const wrong = targets.findIndex(target => !isTarget(target));
    if (wrong >= 0) {
      showMessage(`\n第${wrong + 1}个输入有误\n`);
      return;
    }
    const paceDataMarathon = toFocusGroups(targets);
    // Any code but 0 means that the settings weren't saved: the editor stays open with the rows as
    // they are.
    if ((await saveSettings({paceDataMarathon})) !== 0) return;
    onChange?.();
    onDone();
  }

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View style={styles.line}>
        <Text size={13} style={styles.number}>
          No
        </Text>
        <Text size={13} style={styles.caption}>
          全马成绩
        </Text>
        <View style={styles.remove} />
      </View>
      {entries.map(({id, target}, place) => (
        <View key={id} style={styles.line}>
          <Text size={14} style={styles.number}>
            {place + 1}.
          </Text>
          <TypedField
            label={`组别${place + 1}`}
            value={target ? String(target) : ''}
            placeholder="300"
            maxLength={3}
            editable
            onType={digits => change(id, parseWholeNumber(digits))}
            onLeave={digits => leave(id, digits)}
            style={styles.target}
          />
          <Pressable
            role="button"
            aria-label={`删除组别${place + 1}`}
            onPress={() => setEntries(entries.filter(entry => entry.id !== id))}
            style={styles.remove}
          >
            <Icon name="MaterialCommunityIcons/delete-outline" size={20} color={palette.muted} />
          </Pressable>
        </View>
      ))}
      <View style={styles.buttons}>
        <View style={styles.button}>
          <GradientButton
            icon="MaterialCommunityIcons/account-group"
            label="缺省组别"
            height={40}
            disabled={isFull}
            onPress={() => setEntries(entriesOf(USUAL, nextId))}
          />
        </View>
        <View style={styles.button}>
          <GradientButton
            icon="MaterialCommunityIcons/account-multiple-plus"
            label="  加组"
            height={40}
            disabled={isFull}
            onPress={add}
          />
        </View>
      </View>
      <GradientButton
        icon="MaterialCommunityIcons/checkbox-marked-outline"
        label="  确定"
        height={40}
        onPress={confirm}
      />
      {isPage && <Note text={HOW_TO_USE} />}
    </ScrollView>
  );
}

/**
 * `caption` is as wide as `target`, and the heading line ends in an empty `remove` box, so the
 * captions stand above their columns.
 */
const styles = StyleSheet.create({
  page: {padding: space.m, gap: space.s},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m},
  number: {width: 36, textAlign: 'right', color: palette.muted},
  caption: {width: 110, textAlign: 'center'},
  target: {width: 110, fontSize: fixedFontSize(16)},
  remove: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  buttons: {flexDirection: 'row', gap: space.m},
  button: {flex: 1},
});
