import {View} from 'react-native';
import {CalculatorPage} from '@/tools/page/CalculatorPage';
import {startTexts, useSheet} from '@/tools/page/useCalculator';
import type {ToolPageParams} from '@/types/tools';
import {AppTitle} from '@/ui/AppTitle';
import {Tabs} from '@/ui/Tabs';
import {byFinish, byPace, type Chase} from './corrals';

/** Where one runner catches up with another who started earlier. */
export function Chase3({route: {params}}: {route: {params?: ToolPageParams}}) {
  const sheet = useSheet<Chase>(() => ({...startTexts(byPace), ...startTexts(byFinish)}));
  return (
    <View style={{flex: 1}}>
      <AppTitle title={params?.description} />
      <Tabs
        makesAll
        tabs={[
          {title: '已知配速', page: <CalculatorPage isTab calculator={byPace} sheet={sheet} />},
          {title: '已知完赛时间', page: <CalculatorPage isTab calculator={byFinish} sheet={sheet} />},
        ]}
      />
    </View>
  );
}
