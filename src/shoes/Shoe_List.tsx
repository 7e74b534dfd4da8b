import {useState} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {hasCloud} from '@/cloud';
import {showMessage} from '@/platform/message';
import {shoeList} from '@/records/lists';
import {reCreateShoe} from '@/records/RunDataUtil';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {useStoredList} from '@/shell/storedList';
import type {ScreenProps} from '@/types/routes';
import type {Shoe} from '@/types/run';
import {AppTitle} from '@/ui/AppTitle';
import {EmptyBox} from '@/ui/EmptyBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Keyword} from '@/ui/Keyword';
import {Popup} from '@/ui/Popup';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeArea, SwipeRow} from '@/ui/SwipeRow';
import {Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {OneShoe} from './OneShoe';
import {ShoeTransferPopup} from './ShoeTransferPopup';
import {deleteShoe, retireShoe} from './shoeChanges';
import {matches, type ShoeOrder, SORT_FIELDS, sortShoes} from './shoes';

/** The runner's shoes, those in service and those that are worn out. */
export function Shoe_List({navigation, route: {params}}: ScreenProps<'Shoe_List'>) {
  const {rows} = useStoredList(shoeList);
  const [keyword, setKeyword] = useState('');
  /** Belongs to this screen; what is changed here stores it. */
  const [order, setOrder] = useState<ShoeOrder>();
  const [dialog, setDialog] = useState<'sort' | 'cloud'>();
  const [isBusy, setIsBusy] = useState(false);
  const arrange = (shoes: readonly Shoe[]) => sortShoes(shoes, order);
  const shown = arrange(rows).filter(shoe => matches(shoe, keyword));
  const [worn, inService] = [shown.filter(({out}) => out), shown.filter(({out}) => !out)];

  async function rebuild() {
    setIsBusy(true);
    const code = await reCreateShoe();
    setIsBusy(false);
    if (code !== 0) return;
    setOrder(undefined);
    showMessage('\r\nOK\n');
  }

  function askToDelete(shoe: Shoe) {
    showMessage(`\n\n要删除 "${shoe.name}" ？\n\n`, [
      {text: 'No 再想想', style: 'cancel'},
      {
        text: 'Yes 确定',
        style: 'destructive',
        onPress: async () => {
          closeSwipedRow();
          if ((await deleteShoe(shoe, arrange)) && hasCloud) {
            showMessage('\n云端数据还在，将在下次同步时删除\n');
          }
        },
      },
    ]);
  }

  const page = (shoes: Shoe[], empty?: React.ReactElement) => (
    <SwipeArea style={styles.page}>
      <FlatList
        data={shoes}
        keyExtractor={({id}) => String(id)}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={empty}
        renderItem={({item}) => (
          <ListedShoe
            shoe={item}
            onOpen={() => {
              closeSwipedRow();
              navigation.navigate('Shoe_Detail', {data: item, canEdit: true});
            }}
            onRetire={() => {
              closeSwipedRow();
              void retireShoe(item, arrange);
            }}
            onDelete={() => askToDelete(item)}
          />
        )}
      />
    </SwipeArea>
  );

  return (
    <View style={styles.screen}>
      <AppTitle
        title={params?.description || '我的跑鞋'}
        back2={hasCloud && {icon: 'Ionicons/cloud', label: '云端备份', onPress: () => setDialog('cloud')}}
        next2={{icon: 'MaterialCommunityIcons/sort', label: '排序', onPress: () => setDialog('sort')}}
        next={{icon: 'Entypo/plus', label: '新增跑鞋', onPress: () => navigation.navigate('Shoe_Add')}}
      />
      <Keyword value={keyword} placeholder="输入跑鞋名字的关键字检索" onChange={setKeyword} />
      <Tabs
        tabs={[
          {title: `服役中 (${inService.length}双)`, page: page(inService, <NoShoes keyword={keyword} />)},
          {title: `已淘汰 (${worn.length}双)`, page: page(worn)},
        ]}
      />
      <View style={styles.foot}>
        <GradientButton label={'\u3000根据跑步数据，重构跑鞋数据'} height={TOUCH} onPress={rebuild} />
      </View>
      <Popup
        visible={dialog === 'sort'}
        title="选择排序方法"
        width={300}
        onClose={() => setDialog(undefined)}
      >
        {SORT_FIELDS.map(({label}, field) => (
          <View key={label} style={styles.sort}>
            <Text size={13} style={styles.sortLabel}>
              {label}
            </Text>
            {[true, false].map(isAscending => (
              <Pressable
                key={String(isAscending)}
                role="button"
                aria-label={`${label} ${isAscending ? '升序' : '降序'}`}
                onPress={() => {
                  setOrder({field, isAscending});
                  setDialog(undefined);
                }}
                style={styles.direction}
              >
                <Icon
                  name={`MaterialCommunityIcons/sort-${isAscending ? 'ascending' : 'descending'}`}
                  size={22}
                  color={palette.accent}
                />
              </Pressable>
            ))}
          </View>
        ))}
      </Popup>
      <ShoeTransferPopup visible={dialog === 'cloud'} onTouchOutside={() => setDialog(undefined)} />
      <LoadingDialog visible={isBusy} message="正在处理..." />
    </View>
  );
}

type ListedShoeProps = {shoe: Shoe; onOpen: () => void; onRetire: () => void; onDelete: () => void};

const ListedShoe = ({shoe, onOpen, onRetire, onDelete}: ListedShoeProps) => (
  <SwipeRow
    width={120}
    buttons={
      <>
        <SwipeButton
          label={`\u3000${shoe.out ? '恢复' : '淘汰'}`}
          background={color.ResultList.hiddenRow.topBg}
          onPress={onRetire}
        />
        <SwipeButton label="删除" background={color.ResultList.hiddenRow.delBg} onPress={onDelete} />
      </>
    }
  >
    <Pressable role="button" aria-label={shoe.name} onPress={onOpen} style={styles.row}>
      <OneShoe data={shoe} />
      <Icon name="Entypo/chevron-small-right" color={palette.off} />
    </Pressable>
  </SwipeRow>
);

const NoShoes = ({keyword}: {keyword: string}) =>
  keyword ? (
    <EmptyBox text="没有满足条件的跑鞋" />
  ) : (
    <EmptyBox text={'这里空空如也\n请点击右上方的 '} icon="Entypo/plus" after="，新加一个吧。" />
  );

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {flex: 1},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 80,
    padding: space.s,
    backgroundColor: palette.surface,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  foot: {padding: space.s},
  sort: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH, paddingHorizontal: space.m},
  sortLabel: {flex: 1, color: palette.ink},
  direction: {width: 56, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
