import {CommonActions, useNavigation} from '@react-navigation/native';
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {FlatList, Keyboard, StyleSheet, View} from 'react-native';
import {hasWatchPlatform} from '@/cloud/addresses';
import {backupId} from '@/cloud/identity';
import {WatchButton} from '@/cloud/watch/WatchButton';
import {shoeList} from '@/records/lists';
import {useSettings} from '@/shell/settings';
import type {ProcessKind, ProcessRecord} from '@/types/run';
import {Loading} from '@/ui/Loading';
import {closeSwipedRow, SwipeArea} from '@/ui/SwipeRow';
import {Text} from '@/ui/Text';
import {color, palette, space, useFontSize} from '@/ui/theme';
import {filterRuns, noFilters, statisticsOf} from './filters';
import {rowTops} from './rowLayout';
import type {ListedRun} from './rows';
import {SearchBar} from './SearchBar';
import {SearchPanel} from './SearchPanel';
import {SwipedRun} from './SwipedRun';
import {useRuns} from './useRuns';
import {useSearch} from './useSearch';

type RunResultListProps = {
  /** "SHOE": the history of one shoe, in which no run can be deleted. */
  from?: 'SHOE';
  shoeId?: string;
  /** A run that was under way when the app ended. */
  processJson?: ProcessRecord;
};

/** The screens that go on with an interrupted run. A track race comes back through the tools. */
const RUN_SCREENS: Partial<Record<ProcessKind, string>> = {
  zizSpeed: 'ZizSpeedRun_DoPlan',
  freeSpeed: 'Interval_Run',
  time: 'Time_Run',
  race: 'StartRace',
};

/** All stored runs, newest first. */
export function RunResultList({from, shoeId, processJson}: RunResultListProps) {
  const isReadOnly = from === 'SHOE';
  const navigation = useNavigation();
  const list = useRef<FlatList<ListedRun>>(null);
  const search = useSearch(shoeId);
  const [isSpread, setIsSpread] = useState(false);
  const runs = useRuns(reason => {
    if (reason.includes('shoe') && !isReadOnly) search.apply({shoeId: ''});
    showTop();
  });
  const settings = useSettings();
  const {heartRate_result, cadence_result} = settings;
  const backup = backupId(settings);
  const fontSize = useFontSize();
  const shown = useMemo(
    () => runs && filterRuns(runs, search.filters, backup),
    [runs, search.filters, backup],
  );
  const tops = useMemo(
    () => rowTops(shown ?? [], {heartRate_result, cadence_result}, fontSize),
    [shown, heartRate_result, cadence_result, fontSize(10)],
  );
  const heightOf = (index: number) => tops[index + 1] - tops[index];

  useEffect(() => {
    const screen = RUN_SCREENS[processJson?.kbn ?? 'null'];
    if (screen) navigation.dispatch(CommonActions.navigate(screen, {}));
  }, []);
  useEffect(showTop, [search.filters]);

  function showTop() {
    closeSwipedRow();
    list.current?.scrollToOffset({offset: 0, animated: false});
  }

  function clear() {
    Keyboard.dismiss();
    search.apply({...noFilters, shoeId: isReadOnly ? shoeId : ''});
  }

  const shownKeys = useRef<string[]>([]);
  shownKeys.current = shown?.map(run => run.runKey) ?? [];
  const open = useCallback(({runKey: key}: ListedRun) => {
    closeSwipedRow();
    const keys = shownKeys.current;
    const keyIdx = keys.indexOf(key);
    if (keyIdx >= 0) navigation.navigate('LoadDetail', {from, key, keys, keyIdx, rowId: keyIdx});
  }, []);

  function showStatistics() {
    Keyboard.dismiss();
    const {filters} = search;
    const statistics = statisticsOf(filters);
    if (!statistics) {
      navigation.navigate('MainTab', {screen: '统计'});
      return;
    }
    const shoe = statistics.isOfShoe && shoeList.rows().find(({id}) => String(id) === filters.shoeId);
    navigation.navigate('Chart', {
      from: 'RESULT_LIST',
      keys: shownKeys.current,
      ...(statistics.isOfShoe && {ymd: 'ALL'}),
      ...(shoe && {shoeName: shoe.name.slice(0, 15)}),
    });
  }

  if (!shown) return <Loading canTilte={false} />;

  return (
    <SwipeArea style={styles.screen}>
      <SearchBar
        search={search}
        isSpread={isSpread}
        onSpread={() => setIsSpread(!isSpread)}
        onClear={clear}
        chart={
          shown.length > 0
            ? {caption: isReadOnly ? '跑鞋统计' : '检索统计', onPress: showStatistics}
            : undefined
        }
      />
      {isSpread && (
        <SearchPanel
          search={search}
          hasShoePicker={!isReadOnly}
          onClear={clear}
          onSearch={() => {
            Keyboard.dismiss();
            search.apply();
            setIsSpread(false);
          }}
        />
      )}
      <View style={styles.list}>
        <FlatList
          ref={list}
          data={shown}
          keyExtractor={({indexInLocal, runKey}) => `${indexInLocal} ${runKey}`}
          getItemLayout={(_, index) => ({index, offset: tops[index], length: heightOf(index)})}
          renderItem={({item, index}) => (
            <SwipedRun run={item} height={heightOf(index)} isReadOnly={isReadOnly} onOpen={open} />
          )}
          ListEmptyComponent={
            <View style={styles.empty}>
              <Text size={15} style={styles.emptyText}>
                {'The city is so empty\r\n只因为这里没有你\r\n'}
              </Text>
              <Text size={12} style={styles.advice}>
                {runs?.length
                  ? '没有符合条件的跑步，请放宽或清除检索条件。'
                  : '打开“跑步”开始第一次跑步，结束后就会出现在这里。'}
              </Text>
            </View>
          }
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={Keyboard.dismiss}
          contentContainerStyle={!isReadOnly && hasWatchPlatform && styles.aboveButton}
        />
        {!isReadOnly && <WatchButton />}
      </View>
    </SwipeArea>
  );
}

const styles = StyleSheet.create({
  aboveButton: {paddingBottom: 80},
  screen: {flex: 1},
  // Under an open search it may have no height, and its button no place.
  list: {flex: 1, overflow: 'hidden'},
  empty: {
    margin: space.l,
    padding: space.l,
    gap: space.s,
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.ResultList.border,
  },
  emptyText: {textAlign: 'center', lineHeight: 28},
  advice: {textAlign: 'center', color: palette.muted},
});
