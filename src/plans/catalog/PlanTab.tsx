import {useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hasCloud} from '@/cloud';
import {takeStamp} from '@/cloud/stamp';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {GetPlanList, GetPlanTabs, SetPLanList, SetPlanTabs} from '@/shell/LocalStore';
import {changeSettings} from '@/shell/settings';
import type {CatalogDay, CatalogTab} from '@/types/catalog';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Loading} from '@/ui/Loading';
import {Tabs} from '@/ui/Tabs';
import {palette, space} from '@/ui/theme';
import {Note} from '../Note';
import {ZizPacePopup} from '../paces/ZizPacePopup';
import {CatalogPlan} from './CatalogPlan';
import {haveChanged, refreshTabs} from './tabs';

const HELP = `
滚动到最后，可重置计划时间
     
点左上第2个图标，可切换显示
     
点右上第2个图标，显示配速表
     
点某计划，查看计划，再去跑步
     

[当前计划]降序显示ZIZ的最新计划，可下载刷新。不可重置计划时间。
     
其他计划升序显示，不需下载刷新。可重置计划时间。
    `;

/** The plans of the catalogue, for pace-setters or for runners. */
export function PlanTab({route: {params}}: ScreenProps<'PlanTab'>) {
  const {isStridon} = params;
  const {tabs, isLoading, movePlan, key} = useTabs(isStridon);
  const [isBig, setIsBig] = useState(!GlobalState.config.planTabShowCalendar);
  const [showsPaces, setShowsPaces] = useState(false);

  function switchView() {
    changeSettings({planTabShowCalendar: isBig});
    setIsBig(!isBig);
  }

  if (isLoading) return <Loading />;
  const plans = tabs.map(tab => ({
    title: tab.planName ?? '',
    page: <CatalogPlan key={key} tab={tab} isBig={isBig} onMove={days => movePlan(tab, days)} />,
  }));
  return (
    <View style={styles.screen}>
      <AppTitle
        title={isStridon ? 'Stridon训练计划' : 'ZIZ训练计划'}
        back2={{
          icon: isBig ? 'MaterialCommunityIcons/calendar-month' : 'MaterialCommunityIcons/view-grid',
          label: '切换显示',
          onPress: switchView,
        }}
        next2={{
          icon: 'MaterialCommunityIcons/timetable',
          label: '配速表',
          onPress: () => setShowsPaces(true),
        }}
        next={{icon: 'Entypo/help', label: '帮助', onPress: () => showMessage(HELP)}}
      />
      {plans.length === 0 && <Note text="没有数据。请保持网络连接，重新打开后，会自动取得数据。" />}
      {plans.length === 1 && plans[0].page}
      {plans.length > 1 && <Tabs key={key} tabs={plans} canSwipe />}
      <ZizPacePopup visible={showsPaces} paceMode="MARATHON" onTouchOutside={() => setShowsPaces(false)} />
    </View>
  );
}

function useTabs(isStridon: boolean) {
  const cloud = useCloud();
  const [tabs, setTabs] = useState<CatalogTab[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  /** Grows when all plans have to be read again. */
  const [key, setKey] = useState(0);

  async function refresh(isNews: boolean) {
    const refreshed = await refreshTabs(cloud, isStridon);
    if (!refreshed) return;
    setTabs(refreshed);
    setKey(before => before + 1);
    if (isNews) showMessage('\n计划自动刷新了，请在各计划的最下面重置时间\n');
    await takeStamp(cloud, 'zizTabUpdateDate');
    if (isStridon) await refreshTabs(cloud, false);
  }

  async function open() {
    const stored = await GetPlanTabs(isStridon).catch(() => undefined);
    const isNew = stored?.length === 0 || !GlobalState.config.zizTabUpdateDate;
    setTabs(stored ?? []);
    setIsLoading(stored?.length === 0 && hasCloud);
    if (stored && hasCloud && (isNew || haveChanged())) await refresh(!isNew);
    setIsLoading(false);
  }
  useEffect(() => void open(), []);

  /** Stores the moved days and puts their plan first; what can't be stored whole is taken back. */
  async function movePlan(tab: CatalogTab, days: CatalogDay[]): Promise<boolean> {
    const {planId = ''} = tab;
    const before = await GetPlanList(planId);
    if ((await SetPLanList(planId, days)) !== 0) return false;
    const moved = [{...tab, isReStart: true}, ...tabs.filter(other => other !== tab)];
    if ((await SetPlanTabs(isStridon, moved)) !== 0) {
      await SetPLanList(planId, before);
      return false;
    }
    setTabs(moved);
    setKey(key + 1);
    return true;
  }

  return {tabs, isLoading, movePlan, key};
}

/** Asks pace-setters whose plans they want to see. */
export function StridonOrRunner() {
  const navigation = useNavigation();
  const choices = [
    {label: 'STRIDON', isStridon: true},
    {label: 'RUNNER', isStridon: false},
  ];
  return (
    <View style={styles.screen}>
      <AppTitle title="请选择训练谁" />
      <View style={styles.choices}>
        {choices.map(({label, isStridon}) => (
          <GradientButton
            key={label}
            label={label}
            icon={isStridon ? 'MaterialCommunityIcons/flag-checkered' : 'MaterialCommunityIcons/run-fast'}
            iconSize={40}
            height={140}
            borderRadius={16}
            fontSize={28}
            color1={isStridon ? palette.ink : palette.accent}
            onPress={() => navigation.navigate('PlanTab', {isStridon})}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  choices: {flex: 1, justifyContent: 'center', gap: space.xl, padding: space.xl},
});
