/*
 * Lays out the maintenance jobs in four sections: compressing, merging, rebuilding and clearing.
 * The jobs themselves live in the upkeep and clear modules; this screen holds only the period for
 * merging and the kind chosen for clearing. Both are read when a button is pressed, so a job works
 * with what the form shows at that moment. The checkboxes are drawn from KINDS, so a kind added
 * there appears here too.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PeriodInput} from '@/cloud/PeriodInput';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import {CheckBox} from '@/ui/CheckBox';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {WorkDialog} from '../WorkDialog';
import {clear, KINDS} from './clear';
import {mergeRuns, rebuildResults, rebuildShoeTotals, zipGPS, zipHeartRate} from './upkeep';

/** Keeps the phone's store small and in order. */
export function ClearData({route: {params}}: ScreenProps<'ClearData'>) {
  // Both ends start empty, and mergeRuns receives them as they stand.
  const [days, setDays] = useState({from: '', to: ''});
  // An index into KINDS. As it is a single number, ticking one box unticks the other, and
  // unticking the chosen one gives undefined. Index 2 clears the ZIZ plan; with none chosen the
  // lookup is KINDS[-1], which is undefined, and clear answers that by asking for a choice.
  const [chosen, setChosen] = useState<number>();

  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      <WorkDialog />
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <Section title="压缩数据">
          <Act
            icon="MaterialCommunityIcons/map-marker-minus"
            help="压缩GPS轨迹"
            onPress={zipGPS}
            text="压缩跑步记录的GPS轨迹，可减少存储空间"
          />
          <Act
            icon="MaterialCommunityIcons/heart-remove-outline"
            help="压缩心率"
            onPress={zipHeartRate}
            text="压缩跑步记录的心率，可减少存储空间"
          />
        </Section>
        <Section title="合并数据">
          <PeriodInput {...days} onChange={(from, to) => setDays({from, to})} />
          <Act
            icon="MaterialCommunityIcons/set-merge"
            help="合并同日数据"
            onPress={() => mergeRuns(days.from, days.to)}
            text={MERGING}
          />
        </Section>
        <Section title="重构数据">
          <Act
            icon="MaterialCommunityIcons/window-open"
            help="重构跑步结果"
            onPress={rebuildResults}
            text="如果跑步数据突然消失，可以试试[重构跑步结果]，可能恢复数据"
          />
          <Act
            icon="MaterialCommunityIcons/shoe-sneaker"
            help="重构跑鞋"
            onPress={rebuildShoeTotals}
            text="[重构跑鞋]重新统计跑步数据里的跑鞋"
          />
        </Section>
        <Section title="清除数据">
          {KINDS.map(({label}, index) => (
            <CheckBox
              key={label}
              label={label}
              checked={index === chosen}
              height={TOUCH}
              onPress={isChosen => setChosen(isChosen ? index : undefined)}
            />
          ))}
          <Act
            icon="MaterialCommunityIcons/delete-forever"
            help="清除数据"
            onPress={() => clear(KINDS[chosen ?? -1])}
            text={'⚠部分数据不能恢复。请慎重操作❗\n安全起见，每次只能删除一种数据。'}
            isWarning
          />
        </Section>
      </ScrollView>
    </View>
  );
}

/**
 * Three paragraphs with a blank line between them, shown beside the merge button.
 */
const MERGING = [
  '一天的间歇训练，如果分了多个数据保存，可合并成一个。（用StridonApp跑课表的除外）',
  '这里可以合并跑步机和户外的数据，而[郁金香数据下载]时只合并户外的数据。',
  '被合并的数据都是[郁金香下载]的户外跑步的话，可在[数据明细画面]重读。',
].join('\n\n');

/**
 * A framed box whose title has the heading role, so that screen readers can announce it as one.
 */
const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <Text size={13} role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * Icon and help take their types from ButtonWithHelp itself, so a change there is checked here as
 * well.
 */
type ActProps = Pick<Parameters<typeof ButtonWithHelp>[0], 'icon' | 'help'> & {
  text: string;
  isWarning?: boolean;
  /**
   * The jobs return different things, and none of it is used here, hence unknown.
   */
  onPress: () => unknown;
};

/**
 * Text, isWarning and onPress are taken out first, so the spread passes only icon and help to the
 * button. A warning is drawn in the alarm colour and at size 11 instead of 12.
 */
const Act = ({text, isWarning, onPress, ...button}: ActProps) => (
  <View style={styles.act}>
    <Text size={isWarning ? 11 : 12} selectable style={[styles.text, isWarning && styles.warning]}>
      {text}
    </Text>
    <View style={styles.button}>
      <ButtonWithHelp {...button} showHelp btnSize={TOUCH} onPress={() => void onPress()} />
    </View>
  </View>
);

/**
 * The wide bottom padding lets the last section scroll well clear of the screen's edge. Buttons
 * have a fixed width of 84 and the texts take the rest, which keeps the buttons in one column.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {padding: space.s, gap: space.m, paddingBottom: 200},
  section: {
    padding: space.m,
    gap: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  title: {color: palette.accent},
  act: {flexDirection: 'row', alignItems: 'center', gap: space.m},
  text: {flex: 1, color: palette.ink},
  warning: {color: palette.alarm},
  button: {width: 84, alignItems: 'center'},
});
