/*
 * Draws one category of the checklist with its items and turns touches into edits. Nothing is
 * changed here: handlers give onChange a function from the old list to a new one, built with the
 * helpers of ./checklist, and the owner of the list applies it. The only state kept here is the
 * text of a name while it is typed, which goes to the list when the field loses focus. During a
 * long picture the buttons for adding and deleting are left out.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import type {RaceCheckCategory, RaceCheckItem} from '@/types/races';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {
  addItem,
  changeCategory,
  changeItem,
  countTicked,
  NEW_CATEGORY,
  NEW_ITEM,
  removeCategory,
  removeItem,
} from './checklist';

/**
 * An edit is a function and not a finished list, so the owner can run it on the list as it is then
 * instead of the one this render saw.
 */
type Edit = (edit: (list: readonly RaceCheckCategory[]) => RaceCheckCategory[]) => void;

type CategoryProps = {category: RaceCheckCategory; isPhotoing: boolean; onChange: Edit};

/** A category with its things; folded it can be deleted. */
export function Category({category, isPhotoing, onChange}: CategoryProps) {
  const {categoryName, categoryKey: key, open, itemList} = category;
  const ticked = countTicked(category);
  // An empty category counts as done, since 0 equals 0, and gets the faint colour; with 2 of 3
  // ticked it doesn't.
  const isDone = ticked === itemList.length;
  // The delete button also stands beside an open category that has no items; one with items has to
  // be folded first, which keeps a stray touch from removing them all.
  return (
    <View style={styles.category}>
      <View style={styles.row}>
        <Sign
          icon={open ? 'MaterialCommunityIcons/folder-open-outline' : 'MaterialCommunityIcons/folder-outline'}
          label={open ? '折叠' : '展开'}
          isFaint={isDone}
          onPress={() => onChange(list => changeCategory(list, key, {open: !open}))}
        />
        <Name
          name={categoryName}
          unnamed={NEW_CATEGORY}
          placeholder="分类名"
          more={`  ${ticked}/${itemList.length}`}
          color={isDone ? color.checkList.normal : color.checkList.check}
          onRename={name => onChange(list => changeCategory(list, key, {categoryName: name, edit: false}))}
        />
        {!isPhotoing && (!open || itemList.length === 0) && (
          <Delete name={categoryName} onPress={() => onChange(list => removeCategory(list, key))} />
        )}
      </View>
      {open && itemList.map(item => <Item key={item.itemKey} {...{item, isPhotoing, onChange}} />)}
      {open && !isPhotoing && (
        <View style={styles.inside}>
          <AddRow label="加物品" onPress={() => onChange(list => addItem(list, key))} />
        </View>
      )}
    </View>
  );
}

type ItemProps = {item: RaceCheckItem; isPhotoing: boolean; onChange: Edit};

/**
 * A stored item may lack its tick, so it defaults to false and the toggle has a boolean to turn
 * round. The edits pass the item's key without its category, which works because item keys are
 * unique in the whole list.
 */
function Item({item: {itemName, itemKey: key, checked = false}, isPhotoing, onChange}: ItemProps) {
  return (
    <View style={[styles.row, styles.inside]}>
      <Pressable
        role="checkbox"
        aria-label={itemName}
        aria-checked={checked}
        onPress={() => onChange(list => changeItem(list, key, {checked: !checked}))}
        style={styles.sign}
      >
        <Icon
          name={`MaterialCommunityIcons/checkbox-${checked ? 'marked' : 'blank'}-outline`}
          size={22}
          color={checked ? color.checkList.normal : color.checkList.select}
        />
      </Pressable>
      <Name
        name={itemName}
        unnamed={NEW_ITEM}
        placeholder="物品名"
        color={checked ? color.checkList.normal : color.checkList.select}
        onRename={name => onChange(list => changeItem(list, key, {itemName: name, edit: false}))}
      />
      {!isPhotoing && <Delete name={itemName} onPress={() => onChange(list => removeItem(list, key))} />}
    </View>
  );
}

type NameProps = {
  name: string;
  /** What a new one is called; it gives way to what is typed. */
  unnamed: string;
  placeholder: string;
  /**
   * Shown behind the name but never edited with it, such as "  2/5" for the ticks.
   */
  more?: string;
  color: string;
  onRename: (name: string) => void;
};

/** A name that a touch turns into a field. */
function Name({name, unnamed, placeholder, more = '', color, onRename}: NameProps) {
  // Undefined means the name is shown as text; a string, even an empty one, means the field is
  // open. A test for falsy would close the field as soon as it was emptied, and would never open
  // it for a new "新物品", which starts with an empty text.
  const [typed, setTyped] = useState<string>();
  if (typed === undefined) {
    return (
      <Pressable
        role="button"
        aria-label={`改名 ${name}`}
        onPress={() => setTyped(name === unnamed ? '' : name)}
        style={styles.name}
      >
        <Text size={14} style={{color}}>
          {name + more}
        </Text>
      </Pressable>
    );
  }
  return (
    <TextInput
      autoFocus
      aria-label={placeholder}
      placeholder={placeholder}
      maxLength={100}
      value={typed}
      onChangeText={setTyped}
      onBlur={() => {
        // Leaving the field reports a name even if nothing was changed. An emptied field falls
        // back to the name for new ones: clearing "伞" gives "新物品".
        setTyped(undefined);
        onRename(typed || unnamed);
      }}
      style={[styles.name, styles.field]}
    />
  );
}

type SignProps = {icon: IconName; label: string; isFaint: boolean; onPress: () => void};

const Sign = ({icon, label, isFaint, onPress}: SignProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.sign}>
    <Icon name={icon} size={24} color={isFaint ? color.checkList.normal : color.checkList.check} />
  </Pressable>
);

/**
 * Deletes at the first touch, without a question. The name in the label lets a screen reader tell
 * the buttons of the rows apart.
 */
const Delete = ({name, onPress}: {name: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={`删除 ${name}`} onPress={onPress} style={styles.sign}>
    <Icon name="MaterialCommunityIcons/delete-outline" size={20} color={color.checkList.del} />
  </Pressable>
);

/**
 * Serves both levels: items inside a category, and categories at the end of the list.
 */
export const AddRow = ({label, onPress}: {label: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.add}>
    <Icon name="Entypo/plus" size={16} color={palette.accent} />
    <Text size={13} style={styles.addLabel}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  category: {borderBottomWidth: 1, borderColor: palette.hairline},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH},
  inside: {marginLeft: space.xl},
  sign: {width: TOUCH, minHeight: TOUCH, alignItems: 'center', justifyContent: 'center'},
  name: {flex: 1, minHeight: TOUCH, justifyContent: 'center', paddingVertical: space.xs},
  field: {fontSize: 15, borderBottomWidth: 1, borderColor: palette.accent},
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: TOUCH,
    paddingHorizontal: space.m,
  },
  addLabel: {color: palette.accent},
});
