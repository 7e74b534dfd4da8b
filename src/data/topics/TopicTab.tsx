/*
 * Builds a page of tabs, one TopicList for each subject. The stored tabs are shown first, then the
 * cloud is asked; a differing answer is stored and replaces them.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useCloud} from '@/cloud/useCloud';
import {GlobalState} from '@/shell/GlobalState';
import {GetTopicTabs, SetTopicTabs} from '@/shell/LocalStore';
import {topicTabs} from '@/shell/tables/tools';
import type {TopicTabs} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {Tabs} from '@/ui/Tabs';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {TopicList} from './TopicList';

/**
 * Falls back to the built-in tabs when the stored text yields none.
 */
async function readStored(): Promise<TopicTabs> {
  const tabs = topicTabs(await GetTopicTabs())?.tabs;
  return tabs ? {tabs} : GlobalState.tabsData;
}

/** Reading matter by subject. The tabs that the phone knows stand until the cloud names others. */
export function TopicTab() {
  const {articles} = useCloud();
  const [tabs, setTabs] = useState<TopicTabs['tabs']>();

  async function load() {
    // A read that throws ends with the built-in tabs too, so the page gets past its loading state
    // without the cloud.
    const known = await readStored().catch(() => GlobalState.tabsData);
    setTabs(known.tabs);
    const answer = await articles.GetTabList();
    // The comparison is by JSON text. An equal answer ends here, which spares a write and leaves
    // the open pages alone.
    if (answer.is !== 'found' || JSON.stringify(answer.value) === JSON.stringify(known)) return;
    await SetTopicTabs(JSON.stringify(answer.value));
    // New tabs change the key of Tabs, which mounts its pages afresh. That matters because
    // useTopics reads only on mount, so a reused page would keep another subject's articles.
    setTabs(answer.value.tabs);
  }
  useEffect(() => {
    void load();
  }, []);

  if (!tabs) return <Loading />;
  return (
    <View style={styles.screen}>
      <AppTitle title="干货文章" />
      {tabs.length === 0 ? (
        <Text size={13} style={styles.empty}>
          没有数据。请保持网络连接，重新打开后，会自动取得数据。
        </Text>
      ) : (
        <Tabs
          key={JSON.stringify(tabs)}
          tabs={tabs.map(tab => ({title: tab.name, page: <TopicList tab={tab} />}))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  empty: {padding: space.l, textAlign: 'center', color: palette.muted},
});
