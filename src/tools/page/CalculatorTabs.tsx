import {View} from 'react-native';
import {AppTitle} from '@/ui/AppTitle';
import {Tabs} from '@/ui/Tabs';
import {CalculatorPage} from './CalculatorPage';
import type {Calculator, Texts} from './calculator';
import {startTexts, useSheet} from './useCalculator';

export type CalculatorTab = {title: string; calculator: Calculator<unknown>};

type CalculatorTabsProps = {
  title?: string;
  tabs: readonly CalculatorTab[];
  /** What is typed on one page stands on the others, and "清空" clears all of them. */
  isShared?: boolean;
};

/** Several calculators on one screen. All of them calculate when it opens. */
export function CalculatorTabs({title, tabs, isShared = false}: CalculatorTabsProps) {
  const sheet = useSheet<unknown>(() =>
    Object.assign({}, ...tabs.map(({calculator}): Texts => startTexts(calculator))),
  );
  return (
    <View style={{flex: 1}}>
      <AppTitle title={title} />
      <Tabs
        makesAll
        tabs={tabs.map(tab => ({
          title: tab.title,
          page: <CalculatorPage isTab calculator={tab.calculator} sheet={isShared ? sheet : undefined} />,
        }))}
      />
    </View>
  );
}
