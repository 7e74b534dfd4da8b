import {StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Tabs} from '@/ui/Tabs';
import {palette} from '@/ui/theme';
import {WorkDialog} from '../WorkDialog';
import {ExportTab} from './ExportTab';
import {ImportTab} from './ImportTab';

/** Brings runs and lists in by the hundred and takes them out again. */
export const DataIO = ({route: {params}}: ScreenProps<'DataIO'>) => (
  <View style={styles.screen}>
    <AppTitle title={params.description} />
    <WorkDialog />
    <Tabs
      tabs={[
        {title: '批量导入', page: <ImportTab />},
        {title: '批量导出', page: <ExportTab />},
      ]}
    />
  </View>
);

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: palette.page}});
