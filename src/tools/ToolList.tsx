import {CommonActions, useNavigation} from '@react-navigation/native';
import {Fragment} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ToolEntry, ToolPageParams} from '@/types/tools';
import {LinkRow} from '@/ui/LinkRow';
import {notYet} from '@/ui/notYet';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';
import {useHasScreen} from '@/ui/useHasScreen';
import {offeredTools} from './toolList';

const NoTools = notYet('工具箱');

/** The tab "工具": everything that runners calculate, compare and look up. */
export function ToolList() {
  const navigation = useNavigation();
  const categories = offeredTools(useHasScreen());

  function toToolPage({component, name, description}: ToolEntry) {
    const params: ToolPageParams = {name, description, from: 'TOOL_LIST', mode: ''};
    navigation.dispatch(CommonActions.navigate(component, params));
  }

  if (categories.length === 0) return <NoTools />;
  return (
    <ScrollView style={styles.page}>
      {categories.map(({categoryName, itemList}) => (
        <Fragment key={categoryName}>
          <Text size={15} role="heading" style={styles.heading}>
            {categoryName}
          </Text>
          {itemList.map(entry => (
            <LinkRow key={entry.name} label={entry.description} onPress={() => toToolPage(entry)} />
          ))}
        </Fragment>
      ))}
      <View style={styles.end} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: color.info.bg},
  heading: {
    paddingTop: space.l,
    paddingBottom: space.s,
    paddingHorizontal: space.m,
    color: color.toolList.category.label,
  },
  end: {height: 60},
});
