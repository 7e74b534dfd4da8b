/*
 * Shows a track race as a sheet with one row per athlete, working on the copy of the race that
 * came with the route. The typed name and the chosen order live in local state and are merged back
 * into `race`, which feeds the CSV and the athlete screen, so both follow what is on display.
 * Sorting stays on this screen, while a changed name is also written to the stored race. `from`
 * decides what is offered: no renaming for a race opened while it is being timed, and sharing only
 * when it was opened from the list.
 */
import {useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {shareCSV} from '@/records/formats';
import {GetCsvFileName, ToPaceFormat} from '@/shell/CommonUtil';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Icon} from '@/ui/Icon';
import {PageTitleGradient} from '@/ui/PageTitleGradient';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {Facts} from './Facts';
import {changeRace} from './myRaces';
import {ShareSheet} from './ShareSheet';
import {inFileName, lapPlan, paceOf, raceCsv, type SortKey, type SortOrder, sortAthletes} from './sheets';

const SORTED = {asc: 'FontAwesome/sort-asc', desc: 'FontAwesome/sort-desc'} as const;

/** The result of a track race as it stood when this was opened. */
export function TrackRaceRecoder_Detail({navigation, route}: ScreenProps<'TrackRaceRecoder_Detail'>) {
  const {from, data} = route.params;
  // The gun time is what `changeRace` finds the stored race by, so it goes along with the name.
  const [raceName, modifyRunName] = useRaceName(data.fireTimeMillisecond, data.raceName);
  const [sorting, setSorting] = useState<{key: SortKey; order: SortOrder}>();
  // The route's list is only the starting value. Sorting replaces this state and leaves the list
  // in the route as it came.
  const [athletList, setAthletList] = useState(data.athletList);
  const {area, isPhotoing, takeScreenShot} = useLongPicture();
  // Built anew at each render, so a name still being typed and the present order are in it before
  // anything is stored.
  const race = {...data, raceName, athletList};

  function sortBy(key: SortKey) {
    // A column starts with 'desc' and turns with each further press: 'totalSecond' gives desc,
    // then asc, then desc. Going to 'bibNo' in between starts at desc again, since only the last
    // key is remembered.
    const order = sorting?.key === key && sorting.order === 'desc' ? 'asc' : 'desc';
    setSorting({key, order});
    // This sorts the list as it stands now, not the one from the route.
    setAthletList(sortAthletes(athletList, key, order));
  }
  const share = () => shareCSV(GetCsvFileName(inFileName(raceName), data.fireTimeMillisecond), raceCsv(race));

  // A head without a key is a plain label: its press is disabled and it has no icon. The icons
  // also go while the picture is taken, as they mean nothing on paper.
  const head = (text: string, key?: SortKey) => (
    <Pressable
      key={text}
      role={key && 'button'}
      aria-label={text}
      disabled={!key}
      onPress={() => key && sortBy(key)}
      style={[styles.cell, text === '昵称' && styles.wide, styles.head]}
    >
      <Text size={12} style={styles.title}>
        {text}
      </Text>
      {key && !isPhotoing && (
        <Icon
          name={sorting?.key === key ? SORTED[sorting.order] : 'FontAwesome/sort'}
          size={12}
          color={palette.muted}
        />
      )}
    </Pressable>
  );
  // The title with the name field lies outside the `area` view, so the name is repeated as text
  // inside it while the picture is taken. A distance short of the race is coloured: over 5000 m on
  // 400 m laps, somebody timed up to lap 11 has 11 * 400 + 200 = 4600 m and is marked.
  return (
    <View style={styles.screen}>
      <AppTitle title={`${data.day} 比赛结果`} />
      {from !== 'RUN_STARTED' && (
        <PageTitleGradient
          color1={color.ResultList.free}
          color2="white"
          fontColor={palette.heading}
          back={false}
          canRename
          name={raceName}
          onTyping={modifyRunName.type}
          modifyTitleName={modifyRunName.store}
        />
      )}
      <ScrollView keyboardShouldPersistTaps="handled">
        <View ref={area} collapsable={false} style={styles.sheet}>
          {isPhotoing && (
            <Text title size={14} style={styles.name}>
              {raceName}
            </Text>
          )}
          <Facts
            rows={[
              [
                {label: '发令时间', value: data.fireTime},
                {label: '比赛距离', value: data.distance},
              ],
              [
                {label: '结束时间', value: data.stopTime},
                {label: '单圈距离', value: data.lapDistance, note: lapPlan(data)},
              ],
            ]}
          />
          <View style={styles.row}>
            {head('号码', 'bibNo')}
            {head('昵称')}
            {head('距离')}
            {head('时间', 'totalSecond')}
            {head('配速')}
            <View style={styles.arrow} />
          </View>
          {athletList.map((athlete, index) => (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: two may share a bib
              key={index}
              role="button"
              aria-label={`${athlete.bibNo} ${athlete.name}`}
              onPress={() => navigation.navigate('TrackRaceRecoder_Athlet', {from, race, athlet: athlete})}
              style={styles.row}
            >
              {[
                athlete.bibNo,
                athlete.name,
                athlete.totalDistance,
                ToPaceFormat(athlete.totalSecond),
                paceOf(athlete),
              ].map((text, column) => (
                <Text
                  // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
                  key={column}
                  size={13}
                  numberOfLines={1}
                  style={[
                    styles.cell,
                    styles.text,
                    column === 1 && styles.wide,
                    column === 2 && athlete.totalDistance < data.distance && styles.short,
                  ]}
                >
                  {text}
                </Text>
              ))}
              <View style={styles.arrow}>
                {!isPhotoing && <Icon name="Entypo/chevron-right" size={16} color={palette.muted} />}
              </View>
            </Pressable>
          ))}
        </View>
        {from === 'RESULT_LIST' && <ShareSheet onPicture={takeScreenShot} onCsv={share} />}
      </ScrollView>
    </View>
  );
}

/** The name as it is typed. It is stored when its field is left, also together with the screen. */
function useRaceName(gun: number, before: string) {
  const [raceName, type] = useState(before);
  // Refs, because the `store` that runs on unmount is the one from the first render. It would see
  // the first `raceName` for good, but reads the present one through the ref.
  const newest = useRef(before);
  // The name last handed to `changeRace`. It starts as the name that came in, so opening and
  // closing the screen writes nothing.
  const stored = useRef(before);
  newest.current = raceName;
  function store() {
    // Leaving the field and then the screen calls this twice. After 'A' became 'B', the first call
    // writes 'B' and the second finds both refs equal.
    if (newest.current === stored.current) return;
    // Set before the write begins, so that a call during the write doesn't start another one.
    stored.current = newest.current;
    void changeRace(gun, {raceName: newest.current});
  }
  // The effect does nothing itself but returns `store` as its cleanup. The empty list matters:
  // with `store` as a dependency the cleanup would run after every render, and so write at every
  // letter.
  useEffect(() => store, []);
  return [raceName, {type, store}] as const;
}

/**
 * `wide` comes after `cell` in the style lists, and so its flex wins. Head and rows both use it
 * for the name column, which keeps them aligned.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  // JPEG knows no transparency.
  sheet: {backgroundColor: palette.page},
  name: {padding: space.s, textAlign: 'center'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  cell: {flex: 1, minWidth: 0},
  wide: {flex: 1.5},
  head: {minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3},
  title: {color: palette.heading},
  text: {textAlign: 'center', color: color.zizDetail.font},
  short: {color: palette.alarm},
  arrow: {width: 20},
});
