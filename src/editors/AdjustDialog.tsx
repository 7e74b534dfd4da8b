/*
 * Lets the runner change one row's pace offset and its values for groups, in a popup with tabs.
 * The dialog keeps a draft of these; each tab shows its part and hands back a changed one. Nothing
 * reaches the row before the confirm button, where `adjustRow` turns row and draft into an
 * adjusted row or into a message. Which tabs there are depends on the kind of row and on whether a
 * run is under way.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {NAMED_PACES} from '@/records/workout';
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {TypedField} from '@/shell/TypedField';
import type {PaceMode, PlanItem} from '@/types/plan';
import {DropDown} from '@/ui/DropDown';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {
  ADJUSTED,
  type AdjustedList,
  type Adjustment,
  adjustRow,
  type Entry,
  openAdjustment,
  withEntry,
} from './rows';

type AdjustDialogProps = {
  row: PlanItem;
  paceMode: PaceMode;
  midRun: boolean;
  onAdjust: (row: PlanItem) => void;
  onClose: () => void;
};

/** How much slower or faster a row is run than its pace, and what it has for some groups. */
export function AdjustDialog({row, paceMode, midRun, onAdjust, onClose}: AdjustDialogProps) {
  // Read from the row at the first drawing only: a dialog that stays mounted keeps its draft even
  // when it is given another row.
  const [adjustment, setAdjustment] = useState(() => openAdjustment(row));
  // Builds on the draft of this drawing, so changes that belong together have to go into one call;
  // a second call in the same event would start from the old draft.
  const change = (changes: Partial<Adjustment>) => setAdjustment({...adjustment, ...changes});

  function confirm() {
    // A text is the reason for a refusal: it is shown, and the dialog stays open with the draft.
    // After a success the dialog doesn't close itself, which is left to `onAdjust`.
    const adjusted = adjustRow(row, adjustment);
    if (typeof adjusted === 'string') showMessage(adjusted);
    else onAdjust(adjusted);
  }

  // A row with `repeatStart` can have `teamCount` at most, and a timed row has no distance to
  // vary. For a timed row in the middle of a run, `teamPace` and `teamRest` remain.
  const offered: Record<AdjustedList, boolean> = {
    teamCount: !midRun,
    teamDistance: !row.repeatStart && !row.timeMode,
    teamPace: !row.repeatStart,
    teamRest: !row.repeatStart,
  };
  // Keeps the order in which the lists are written above, which becomes the order of the tabs.
  const lists = (Object.keys(offered) as AdjustedList[]).filter(list => offered[list]);
  // Each page writes back under its own list's key, so the drafts on the other tabs are kept.
  const tabs = lists.map(list => ({
    title: ADJUSTED[list].word,
    page: (
      <Entries
        list={list}
        entries={adjustment[list]}
        own={row[ADJUSTED[list].field] ?? ''}
        paces={NAMED_PACES[paceMode]}
        onChange={entries => change({[list]: entries})}
      />
    ),
  }));
  const pace = {
    title: '配速+/-',
    page: <PlusMinus row={row} value={adjustment.plusMinus} onChange={plusMinus => change({plusMinus})} />,
  };
  return (
    <Popup visible title="调整" width={350} height={460} onClose={onClose}>
      <Tabs tabs={row.repeatStart ? tabs : [pace, ...tabs]} />
      <View style={styles.confirm}>
        <GradientButton icon="MaterialCommunityIcons/check" label="  确定" height={40} onPress={confirm} />
      </View>
    </Popup>
  );
}

/**
 * Seconds, in either direction: typing 150 gives 120, or -120 after the minus sign.
 */
const MOST = 120;

function PlusMinus({
  row,
  value,
  onChange,
}: {
  row: PlanItem;
  value: number;
  onChange: (value: number) => void;
}) {
  // The sign has a state of its own because an empty field can't carry one: switching to minus
  // first and typing 15 afterwards gives -15. The eraser sets the value to 0 and leaves the sign
  // as it was.
  const [isPlus, setIsPlus] = useState(value >= 0);
  const size = Math.abs(value);
  const set = (seconds: number, plus = isPlus) => onChange(plus ? seconds : -seconds);
  return (
    <View style={styles.page}>
      <Text size={14}>{row.timeMode ? `时间  ${row.planTime}` : `距离  ${row.distance}米`}</Text>
      <Text size={14}>配速 {row.pace}</Text>
      <View style={styles.line}>
        <Text size={14}>调整</Text>
        <Button
          icon={isPlus ? 'MaterialCommunityIcons/plus' : 'MaterialCommunityIcons/minus'}
          label="切换符号"
          onPress={() => {
            setIsPlus(!isPlus);
            // The new sign is passed along, since `isPlus` keeps its old value until the next
            // drawing.
            set(size, !isPlus);
          }}
        />
        <TypedField
          label="调整"
          value={size ? String(size) : ''}
          placeholder="1~120"
          maxLength={3}
          editable
          onType={digits => set(Math.min(MOST, parseWholeNumber(digits)))}
          style={styles.seconds}
        />
        <Text size={14}>秒</Text>
        <Button icon="MaterialCommunityIcons/eraser" label="清除调整" onPress={() => onChange(0)} />
      </View>
      <Text size={12} style={styles.hint}>{`点击${isPlus ? '＋' : '―'}切换符号`}</Text>
    </View>
  );
}

type EntriesProps = {
  list: AdjustedList;
  entries: Entry[];
  /** The row's own value, with which the first entries begin. */
  own: string | number;
  paces: readonly string[];
  /**
   * Gets a new list after each change; the entries handed in are left as they were.
   */
  onChange: (entries: Entry[]) => void;
};

/**
 * The most digits a field takes, so 99 is the highest `teamCount`. The 0 is never used, because
 * paces are picked from a list instead of typed.
 */
const LENGTHS = {teamCount: 2, teamDistance: 5, teamPace: 0, teamRest: 4};

/**
 * The words for within and beyond follow from the place and aren't stored: the last entry reads as
 * beyond its group, those before it as within. When the last of two is deleted, the remaining one
 * therefore changes to beyond.
 */
function Entries({list, entries, own, paces, onChange}: EntriesProps) {
  // Group names can be typed by an admin only, while the values, adding and deleting are open to
  // others too.
  const {isAdmin} = useSettings();
  const {word} = ADJUSTED[list];
  // Copies the list with one entry changed. An emptied value stays an empty text instead of being
  // parsed, so the field can be cleared before a new number is typed.
  const change = (place: number, changes: Partial<Entry>) =>
    onChange(entries.map((entry, index) => (index === place ? {...entry, ...changes} : entry)));
  // The heading is itself the button that adds an entry. Handled taps reach the buttons while the
  // keyboard is open, instead of only closing it.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <Pressable
        role="button"
        aria-label={`加组 ${word}`}
        onPress={() => onChange(withEntry(entries, own))}
        style={styles.line}
      >
        {['组名', '内/外', word].map(title => (
          <Text key={title} size={13} style={styles.cell}>
            {title}
          </Text>
        ))}
        <View style={styles.button}>
          <Icon name="MaterialCommunityIcons/plus-circle-outline" size={20} color={palette.accent} />
        </View>
      </Pressable>
      {entries.map(({name, value}, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an entry is its place
        <View key={place} style={styles.line}>
          <TypedField
            label={`组名${place + 1}`}
            value={name ? String(name) : ''}
            placeholder="300"
            maxLength={3}
            editable={isAdmin}
            onType={digits => change(place, {name: parseWholeNumber(digits)})}
            style={styles.field}
          />
          <Text size={13} style={styles.cell}>
            {place === entries.length - 1 ? '以外' : '以内'}
          </Text>
          {list === 'teamPace' ? (
            <View style={styles.choice}>
              <DropDown
                label={`${word}${place + 1}`}
                value={String(value)}
                items={paces}
                width={82}
                height={40}
                onSelect={(_, pace) => change(place, {value: pace})}
              />
            </View>
          ) : (
            <TypedField
              label={`${word}${place + 1}`}
              value={String(value)}
              maxLength={LENGTHS[list]}
              editable
              onType={digits => change(place, {value: digits && parseWholeNumber(digits)})}
              style={styles.field}
            />
          )}
          <Button
            icon="MaterialCommunityIcons/delete-outline"
            label={`删除${word}${place + 1}`}
            onPress={() => onChange(entries.filter((_, index) => index !== place))}
          />
        </View>
      ))}
    </ScrollView>
  );
}

type ButtonProps = {icon: IconName; label: string; onPress: () => void};

/**
 * Shows nothing but an icon, so the label is what a screen reader has to go by.
 */
const Button = ({icon, label, onPress}: ButtonProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.button}>
    <Icon name={icon} size={20} color={palette.accent} />
  </Pressable>
);

/**
 * Headings, fields and choices share the width equally beside a button of fixed size, which keeps
 * the columns in line.
 */
const styles = StyleSheet.create({
  page: {padding: space.m, gap: space.s},
  line: {flexDirection: 'row', alignItems: 'center', gap: space.xs},
  cell: {flex: 1, textAlign: 'center'},
  field: {flex: 1, fontSize: fixedFontSize(14)},
  choice: {flex: 1, alignItems: 'center'},
  seconds: {width: 80, fontSize: fixedFontSize(16)},
  hint: {color: palette.muted},
  button: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  confirm: {padding: space.m},
});
