/*
 * Shows the stored checklist and lets it be edited, reset, cleared of ticks or turned into a long
 * picture. The rows come from raceChecks through useStoredList, and edits go back to raceChecks as
 * functions of the list, so no second copy is held here. The picture is taken of the view that
 * area refers to; while isPhotoing is set, that view has a heading and no edit buttons.
 */
import {useEffect} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {raceChecks} from '@/records/lists';
import {useStoredList} from '@/shell/storedList';
import {useLongPicture} from '@/shell/useLongPicture';
import type {RaceCheckCategory} from '@/types/races';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {Loading} from '@/ui/Loading';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {AddRow, Category} from './Category';
import {addCategory, clearTicks, countKeys, recommendedList} from './checklist';

/** What goes into the bag for a race. */
export function RaceItemCheckList({route: {params}}: ScreenProps<'RaceItemCheckList'>) {
  const {rows, state} = useStoredList(raceChecks);
  const {area, isPhotoing, takeScreenShot} = useLongPicture();
  // New keys are one above the highest counted. After a restart the counters stand at 0, so
  // without this step an added item could get the key of a stored one, and edits by key would hit
  // both.
  useEffect(() => countKeys(rows), [rows]);

  const change = (edit: (list: readonly RaceCheckCategory[]) => RaceCheckCategory[]) =>
    void raceChecks.change(edit);

  // Asks first because the whole list is replaced: recommendedList ignores the list it is handed,
  // so the user's own categories, items and ticks are gone afterwards.
  const restore = () =>
    showMessage('\r\n确定恢复到推荐清单?', [
      {text: '取消', style: 'cancel'},
      {text: '确定', onPress: () => change(recommendedList)},
    ]);

  // The hooks stand above this return because React needs the same ones to run in each render.
  // Without the return, the help for an empty list could show before the rows are there.
  if (state === 'new') return <Loading />;
  const hasRows = rows.length > 0;
  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      <ScrollView>
        <View ref={area} collapsable={false} style={styles.list}>
          {isPhotoing && (
            <Text size={13} style={styles.heading}>
              比赛行李备忘录 By StridonApp
            </Text>
          )}
          {!hasRows && <Help />}
          {rows.map(category => (
            <Category
              key={category.categoryKey}
              category={category}
              isPhotoing={isPhotoing}
              onChange={change}
            />
          ))}
          {!isPhotoing && <AddRow label="加分类" onPress={() => change(addCategory)} />}
        </View>
      </ScrollView>
      <View style={styles.bar}>
        <BarButton label="推荐清单" onPress={restore} />
        {hasRows && <BarButton label="生成长图" onPress={() => void takeScreenShot()} />}
        {hasRows && <BarButton label="清除选择" onPress={() => change(clearTicks)} />}
      </View>
    </View>
  );
}

const BarButton = ({label, onPress}: {label: string; onPress: () => void}) => (
  <View style={styles.button}>
    <GradientButton
      label={label}
      height={TOUCH}
      fontSize={14}
      onPress={() => {
        // A name that is being typed counts first.
        Keyboard.dismiss();
        // Closing the keyboard takes the focus from an open name field, and that blur is what
        // sends the new name to the list; hence it comes before the button's own work.
        onPress();
      }}
    />
  </View>
);

const Sign = ({icon}: {icon: IconName}) => <Icon name={icon} size={16} color={palette.muted} />;

/**
 * The sentences quote labels and icons of the buttons in Category and of the row for a new
 * category, so a change there has to be made here too.
 */
const Help = () => (
  <Text size={12} style={styles.help}>
    {'点击“+ 加分类”，可以新增物品分类。\r\n点击“+ 加物品”，可以新增物品。\r\n'}
    {'点击分类名和物品名，可以修改对应的名称。\r\n点击分类名左边图标'}
    <Sign icon="MaterialCommunityIcons/folder-open-outline" />
    <Sign icon="MaterialCommunityIcons/folder-outline" />
    {'，可以展开/折叠物品明细。\r\n点击物品名左边图标'}
    <Sign icon="MaterialCommunityIcons/checkbox-marked-outline" />
    <Sign icon="MaterialCommunityIcons/checkbox-blank-outline" />
    {'，可以改变物品的选择状态。\r\n点击'}
    <Sign icon="MaterialCommunityIcons/delete-outline" />
    {'，可以删除对应的分类/物品。'}
  </Text>
);

/**
 * The bar's buttons share its width but stop at a third, so the single one beside an empty list
 * doesn't stretch across the screen.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  list: {paddingBottom: space.l, backgroundColor: palette.surface},
  heading: {padding: space.m, textAlign: 'center', color: palette.muted},
  help: {
    margin: space.m,
    padding: space.m,
    lineHeight: 26,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    color: palette.muted,
  },
  bar: {
    flexDirection: 'row',
    gap: space.s,
    padding: space.s,
    borderTopWidth: 1,
    borderColor: palette.hairline,
  },
  button: {flex: 1, maxWidth: '33%'},
});
