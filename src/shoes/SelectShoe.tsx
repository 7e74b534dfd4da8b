import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {shoeList} from '@/records/lists';
import {useStoredList} from '@/shell/storedList';
import type {Shoe} from '@/types/run';
import {Icon, type IconName} from '@/ui/Icon';
import {Keyword} from '@/ui/Keyword';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {OneShoe} from './OneShoe';
import {matches} from './shoes';

type SelectShoeProps = {
  /** The pair that the run is stored with. */
  shoeId?: Shoe['id'] | null;
  /** Gets the chosen pair, or two empty texts. Without it the pair is only shown. */
  callbackSelectShoe?: (shoeId: Shoe['id'], shoeName: string) => void;
  isPhotoing?: boolean;
};

/** The shoes of a run, and the way to others. */
export function SelectShoe({shoeId, callbackSelectShoe, isPhotoing = false}: SelectShoeProps) {
  const navigation = useNavigation();
  const {rows} = useStoredList(shoeList);
  const [isOpen, setIsOpen] = useState(false);
  const shoe = rows.find(({id}) => String(id) === String(shoeId ?? ''));
  if (isPhotoing && !shoe) return null;

  function choose({id, name}: Pick<Shoe, 'id' | 'name'>) {
    setIsOpen(false);
    callbackSelectShoe?.(id, name);
  }

  return (
    <View style={styles.box}>
      {shoe ? (
        <Pressable
          role="button"
          aria-label={shoe.name}
          onPress={() => navigation.navigate('Shoe_Detail', {data: shoe})}
          style={styles.card}
        >
          <OneShoe data={shoe} />
        </Pressable>
      ) : (
        <Invitation label="选择跑鞋" onPress={() => setIsOpen(!!callbackSelectShoe)} />
      )}
      {shoe && callbackSelectShoe && !isPhotoing && (
        <View>
          <Side
            icon="MaterialCommunityIcons/swap-horizontal"
            label="换跑鞋"
            onPress={() => setIsOpen(true)}
          />
          <Side
            icon="MaterialCommunityIcons/close"
            label="取消跑鞋"
            onPress={() => callbackSelectShoe('', '')}
          />
        </View>
      )}
      <Choice
        shoes={rows}
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        onChoose={choose}
        onAdd={() => {
          setIsOpen(false);
          navigation.navigate('Shoe_Add', {callbackAdd: (id, name) => choose({id, name})});
        }}
      />
    </View>
  );
}

type ChoiceProps = {
  shoes: readonly Shoe[];
  visible: boolean;
  onClose: () => void;
  onChoose: (shoe: Shoe) => void;
  onAdd: () => void;
};

function Choice({shoes, visible, onClose, onChoose, onAdd}: ChoiceProps) {
  const {width} = useWindow();
  const [keyword, setKeyword] = useState('');
  const offered = shoes.filter(shoe => !shoe.out && matches(shoe, keyword));
  return (
    <Popup
      visible={visible}
      title="选择跑鞋"
      width={width - 10}
      height={Math.min(500, (shoes.length + 1) * 85 + 150)}
      onClose={onClose}
    >
      <Keyword value={keyword} placeholder="输入关键字检索" onChange={setKeyword} />
      <ScrollView contentContainerStyle={styles.list}>
        {offered.map(shoe => (
          <Pressable
            key={shoe.id}
            role="button"
            aria-label={shoe.name}
            onPress={() => onChoose(shoe)}
            style={styles.choice}
          >
            <OneShoe data={shoe} />
            <Icon name="Entypo/chevron-small-right" color={palette.off} />
          </Pressable>
        ))}
        <Invitation label="新增跑鞋" onPress={onAdd} />
      </ScrollView>
    </Popup>
  );
}

const Invitation = ({label, onPress}: {label: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.invitation}>
    <Icon name="Entypo/plus" size={22} color={palette.accent} />
    <Text size={13} style={styles.invited}>
      {label}
    </Text>
  </Pressable>
);

const Side = ({icon, label, onPress}: {icon: IconName; label: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.side}>
    <Icon name={icon} size={20} color={palette.muted} />
  </Pressable>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    minHeight: 85,
    marginHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  card: {flex: 1, padding: space.s},
  side: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  invitation: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    minHeight: 64,
  },
  invited: {color: palette.accent},
  list: {paddingBottom: space.m},
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 85,
    padding: space.s,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
});
