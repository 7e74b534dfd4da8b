/*
 * Lists the tools in folders that open and close, or only those with a star, and opens the screen
 * of the one that is pressed. Folders and stars live in the stored list `toolLayout`; `flipFolder`
 * and `flipStar` are called with names, and the page draws whatever `useStoredList` then hands it.
 * Only the choice between all tools and starred ones is state of the page itself. When the page
 * first mounts, `openFirst` may also lead straight on to a race or a countdown day, by the same
 * `open` that the tools use.
 */
import {CommonActions, useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {countdownDays} from '@/records/lists';
import {getSysDate, isEmpty} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {predictedTimes} from '@/shell/predictedTimes';
import {useStoredList} from '@/shell/storedList';
import type {TabProps} from '@/types/routes';
import type {ProcessRecord} from '@/types/run';
import type {ToolCategory, ToolEntry, ToolPageParams} from '@/types/tools';
import {Icon} from '@/ui/Icon';
import {LinkRow} from '@/ui/LinkRow';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {useHasScreen} from '@/ui/useHasScreen';
import {type FirstScreen, firstDay, interruptedRace} from './firstScreen';
import {flipFolder, flipStar, toolLayout} from './toolLayout';
import {offeredTools, toolList} from './toolList';

/** The tab "工具": everything that runners calculate, compare and look up. */
export function ToolList({route}: TabProps<'工具'>) {
  const navigation = useNavigation();
  const hasScreen = useHasScreen();
  const {rows, state} = useStoredList(toolLayout);
  const [isAll, setAll] = useState(true);

  const open = ({name, params}: FirstScreen) => navigation.dispatch(CommonActions.navigate(name, params));
  // The empty dependency list makes this run once for each mount, so coming back to a tab that
  // stayed mounted doesn't open the race or the day again. A screen that `hasScreen` denies is
  // skipped, because navigating to it would lead nowhere.
  useEffect(() => {
    openFirst(route.params.processJson, first => hasScreen(first.name) && open(first));
  }, []);

  function toToolPage({component, name, description}: ToolEntry) {
    const params: ToolPageParams = {name, description, from: 'TOOL_LIST', mode: ''};
    open({name: component, params});
  }

  // In this state the page stays blank. Going on with rows that are still empty would draw the
  // default `toolList` for a moment. The return has to stay below all hooks, as React needs the
  // same hooks in the same order on every render.
  if (state === 'new') return <View style={styles.page} />;
  // An empty stored list means the defaults, so the page has folders before anything was changed.
  // Both kinds of list pass through `offeredTools` together with `hasScreen`.
  const folders = offeredTools(hasScreen, rows.length > 0 ? rows : toolList);
  // The key holds the category as well, because the starred tools of all folders stand in one
  // list, where the same tool name from two categories would collide.
  const entry = (item: ToolEntry, {categoryName}: ToolCategory) => (
    <Tool
      key={`${categoryName} ${item.name}`}
      {...item}
      onStar={() => void flipStar(categoryName, item.name)}
      onOpen={() => toToolPage(item)}
    />
  );
  // Taken from every folder, open or closed: closing a folder hides its tools under "所有工具" but not
  // their stars here.
  const starred = folders.flatMap(folder =>
    folder.itemList.filter(({star}) => star).map(item => entry(item, folder)),
  );

  return (
    <View style={styles.page}>
      <View role="radiogroup" style={styles.switch}>
        <Half label="所有工具" isChosen={isAll} onPress={() => setAll(true)} />
        <Half label="标星工具" isChosen={!isAll} onPress={() => setAll(false)} />
      </View>
      <ScrollView contentContainerStyle={styles.list}>
        {isAll
          ? folders.map(folder => (
              <View key={folder.categoryName} style={styles.folder}>
                <FolderHead {...folder} onPress={() => void flipFolder(folder.categoryName)} />
                {folder.open && folder.itemList.map(item => entry(item, folder))}
              </View>
            ))
          : starred}
        {!isAll && starred.length === 0 && <NoStars />}
      </ScrollView>
    </View>
  );
}

/** What waits for the tools to open: a race goes before all else. */
async function openFirst(processJson: ProcessRecord, open: (first: FirstScreen) => void) {
  // The order decides: with a race to go back to, neither the conversion of predicted times nor
  // the countdown is started.
  const race = interruptedRace(processJson);
  if (race) return open(race);
  // Not awaited, so a slow conversion doesn't hold up the countdown day.
  void storeInNewForm();
  const {daysMatter} = GlobalState.config;
  if (isEmpty(daysMatter)) return;
  // Has to finish before `rows()` is read, since the chosen day is found by its position in them.
  await countdownDays.load();
  // `daysMatter` is a position that counts from 0: "2" picks the third day. A position past the
  // end, a day without `isDefault` or one with a date before today gives nothing, and the tools
  // stay in view. A day that is today still opens.
  const day = firstDay(countdownDays.rows(), daysMatter, getSysDate());
  if (day) open(day);
}

/** Predicted times of an older version become rows of this one, unless they couldn't be read. */
async function storeInNewForm() {
  // `state()` tells whether reading worked only after the load has ended.
  await predictedTimes.load();
  if (predictedTimes.state() === 'read') await predictedTimes.change(rows => [...rows]);
}

/**
 * One of two radio buttons that exclude each other, since both get their `isChosen` from the
 * single flag `isAll`.
 */
const Half = ({label, isChosen, onPress}: {label: string; isChosen: boolean; onPress: () => void}) => (
  <Pressable
    role="radio"
    aria-label={label}
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.half, isChosen && styles.chosen]}
  >
    <Text size={13} style={isChosen ? styles.chosenText : styles.halfText}>
      {label}
    </Text>
  </Pressable>
);

/**
 * Takes a whole folder as its props. It keeps no state: `open` turns the icons and `aria-expanded`
 * once the stored layout has changed.
 */
const FolderHead = ({categoryName, open, onPress}: ToolCategory & {onPress: () => void}) => (
  <Pressable
    role="button"
    aria-label={categoryName}
    aria-expanded={open}
    onPress={onPress}
    style={({pressed}) => [styles.head, pressed && styles.pressed]}
  >
    <Icon
      name={`MaterialCommunityIcons/folder${open ? '-open' : ''}-outline`}
      size={22}
      color={palette.accent}
    />
    <Text size={15} style={styles.folderName}>
      {categoryName}
    </Text>
    <Icon
      name={open ? 'Entypo/chevron-small-up' : 'Entypo/chevron-small-down'}
      color={color.toolList.arrow}
    />
  </Pressable>
);

/**
 * Star and link are two pressables side by side, not one inside the other, so setting a star never
 * opens the tool.
 */
const Tool = ({description, star, onStar, onOpen}: ToolEntry & {onStar: () => void; onOpen: () => void}) => (
  <View style={styles.tool}>
    <Pressable
      role="checkbox"
      aria-label={`标星 ${description.trim()}`}
      aria-checked={star}
      onPress={onStar}
      style={styles.star}
    >
      <Icon
        name={star ? 'MaterialCommunityIcons/star' : 'MaterialCommunityIcons/star-outline'}
        size={22}
        color={star ? palette.alarm : palette.muted}
      />
    </Pressable>
    <View style={styles.link}>
      <LinkRow label={description.trim()} onPress={onOpen} />
    </View>
  </View>
);

const NoStars = () => (
  <Text size={13} style={styles.hint}>
    您还没有标星的工具。 选择“所有工具”，点击工具左边的
    <Icon name="MaterialCommunityIcons/star-outline" size={16} color={palette.muted} />
    {'，标记您喜欢的工具吧。\n\n工欲善其事，必先利其器。\n\n如果您有更好的工具，请反馈分享给Stridon吧。谢谢'}
  </Text>
);

const {select, category} = color.toolList;

/**
 * The border of `switch` adds 1 above and 1 below, so halves of `TOUCH - 2` make it `TOUCH` high
 * in all.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: color.info.bg},
  switch: {
    flexDirection: 'row',
    margin: space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: select.bg,
    overflow: 'hidden',
  },
  half: {flex: 1, minHeight: TOUCH - 2, alignItems: 'center', justifyContent: 'center'},
  chosen: {backgroundColor: select.bg},
  halfText: {color: select.bg},
  chosenText: {color: select.font, fontWeight: '600'},
  list: {paddingBottom: 60},
  folder: {marginBottom: space.s, backgroundColor: color.info.itemBg},
  head: {
    minHeight: TOUCH + space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
  },
  pressed: {opacity: 0.5},
  folderName: {flex: 1, color: category.label},
  tool: {flexDirection: 'row', alignItems: 'center', backgroundColor: color.info.itemBg},
  star: {width: TOUCH + space.s, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  link: {flex: 1, marginLeft: -space.m},
  hint: {
    margin: space.m,
    padding: space.m,
    lineHeight: 22,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: category.border,
    color: color.toolList.memo,
  },
});
