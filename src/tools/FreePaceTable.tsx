import {View} from 'react-native';
import {AppTitle} from '@/ui/AppTitle';
import {Tabs} from '@/ui/Tabs';
import {LapSeconds} from './LapSeconds';
import {CalculatorPage} from './page/CalculatorPage';
import {Daniels} from './predictors/Daniels';

/** Paces to look up while a workout is written. */
export const FreePaceTable = () => (
  <View style={{flex: 1}}>
    <AppTitle title="参考配速" />
    <Tabs
      makesAll
      tabs={[
        {title: '跑道秒数⇒配速', page: <CalculatorPage isTab calculator={LapSeconds} />},
        {title: '目标成绩⇒配速', page: <CalculatorPage isTab calculator={Daniels} />},
      ]}
    />
  </View>
);
