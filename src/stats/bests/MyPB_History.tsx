import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import type {PBResult} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {Chart} from '@/ui/chart';
import {Icon} from '@/ui/Icon';
import {type Tab, Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, palette, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {shortDate} from '../sums';
import {FARTHEST, isOfWholeRuns} from './bests';
import {medalOf, placesOf, resultAxis, timeAxis} from './history';

/** How a best came about, and the best and the slowest results beside it. */
export function MyPB_History({route: {params}}: ScreenProps<'MyPB_History'>) {
  const {his, best10, worst10 = [], subTitle, shoeName} = params;
  const {width} = useWindow();
  const {interpolation} = useSettings();
  const canShow = his.length > 1;
  const [isChartShown, setIsChartShown] = useState(canShow);
  const [{name}] = his;

  const tabs: Tab[] = [
    {title: 'PB履历', page: <Results results={[...his].reverse()} isHistory />},
    {title: `历史前${best10.length}`, page: <Results results={best10} />},
  ];
  if (worst10.length > 0) {
    tabs.push({title: `PW前${worst10.length}`, page: <Results results={worst10} />});
  }

  const {heightOf, ...left} = resultAxis(his);
  return (
    <View style={styles.screen}>
      <AppTitle title={`我的${name} ${subTitle}${shoeName ? `(${shoeName})` : ''}`} />
      {isChartShown && (
        <View>
          <Text title size={40} numberOfLines={1} style={styles.name}>
            {name} PB
          </Text>
          {/* Its figures lie over the name. */}
          <View>
            <Chart
              width={width}
              height={250}
              left={left}
              x={{...timeAxis(his), text: value => shortDate(value)}}
              lines={[
                {
                  points: his.map(result => ({
                    x: result.value,
                    y: heightOf(result),
                    label: name === FARTHEST ? String(result.dist) : result.time,
                  })),
                  color: palette.plot,
                  smooth: interpolation === 'catmullRom',
                },
              ]}
            />
          </View>
          <Text size={8} style={styles.axis}>
            年.月.日
          </Text>
        </View>
      )}
      <Pressable
        role="button"
        aria-label="图形"
        aria-expanded={isChartShown}
        disabled={!canShow}
        onPress={() => setIsChartShown(!isChartShown)}
        style={[styles.row, styles.head]}
      >
        {HEAD.map((text, column) => (
          <Text key={text} size={11} style={[styles.cell, {flex: COLUMNS[column]}]}>
            {text}
          </Text>
        ))}
        <View style={styles.end}>
          {canShow && (
            <Icon name={`Entypo/chevron-${isChartShown ? 'up' : 'down'}`} size={16} color={palette.accent} />
          )}
        </View>
      </Pressable>
      <Tabs tabs={tabs} barBelow />
    </View>
  );
}

function Results({results, isHistory}: {results: readonly PBResult[]; isHistory?: boolean}) {
  const navigation = useNavigation();
  const places = placesOf(results);
  return (
    <FlatList
      data={results}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item, index}) => {
        const {name, dist, time, pace, date, title, key} = item;
        return (
          <Pressable
            role="button"
            aria-label={`${date} ${time}`}
            disabled={!key}
            onPress={() => navigation.navigate('LoadDetail', {key, keys: [key], keyIdx: 0})}
            style={styles.row}
          >
            <View style={[styles.medal, {flex: COLUMNS[0]}]}>
              <Icon name="MaterialCommunityIcons/medal" size={24} color={medalOf(places[index])} />
              {places[index] > 3 && (
                <Text size={9} style={styles.place}>
                  {isHistory ? index + 1 : places[index]}
                </Text>
              )}
            </View>
            {[isOfWholeRuns(item) ? `${dist} km` : name, time, pace, date].map((text, column) => (
              <Text
                // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
                key={column}
                style={[styles.cell, styles.figure, {flex: COLUMNS[column + 1]}]}
              >
                {text}
              </Text>
            ))}
            <Text size={9} numberOfLines={2} style={[styles.cell, {flex: COLUMNS[5]}]}>
              {title}
            </Text>
            <View style={styles.end}>
              {!!key && <Icon name="Entypo/chevron-right" size={14} color={palette.muted} />}
            </View>
          </Pressable>
        );
      }}
    />
  );
}

const HEAD = ['No', '距离', '时间', '配速', '日期', '标题'];
const COLUMNS = [10, 17, 17, 13, 23, 20];

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  name: {position: 'absolute', top: 90, left: 0, right: 0, textAlign: 'center', color: palette.raised},
  axis: {marginLeft: 8, color: color.axisLabel},
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.zizDetail.border,
  },
  head: {backgroundColor: palette.raised},
  cell: {textAlign: 'center'},
  figure: {fontSize: fixedFontSize(10)},
  medal: {alignItems: 'center', justifyContent: 'center'},
  place: {position: 'absolute', textAlign: 'center'},
  end: {width: 20, alignItems: 'center'},
});
