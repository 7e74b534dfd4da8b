import type {ComponentType} from 'react';
import {loadToolInputs} from '@/shell/toolInputs';
import type {Routes} from '@/types/routes';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {CalculatorTab} from './CalculatorTabs';
import type {Calculator} from './calculator';

/** A screen that starts from what was typed before: it is drawn when that has been read. */
export const toolScreen = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazyScreen(async () => {
    const [screen] = await Promise.all([load(), loadToolInputs()]);
    return screen;
  });

type RouteProps = {route: {params?: ToolPageParams}};

/** The screen of a calculator. */
export const calculatorScreen = <Found,>(load: () => Promise<Calculator<Found>>) =>
  toolScreen(async () => {
    const [{CalculatorPage}, calculator] = await Promise.all([import('./drawn'), load()]);
    return ({route}: RouteProps) => <CalculatorPage calculator={calculator} params={route.params} />;
  });

/** Several calculators on one screen, which is called after what opened it unless it has a title of its own. */
export const tabsScreen = (
  load: () => Promise<CalculatorTab[]>,
  {title, isShared}: {title?: string; isShared?: boolean},
) =>
  toolScreen(async () => {
    const [{CalculatorTabs}, tabs] = await Promise.all([import('./drawn'), load()]);
    return ({route}: RouteProps) => (
      <CalculatorTabs title={title ?? route.params?.description} tabs={tabs} isShared={isShared} />
    );
  });

/** One for each calculator of a list, under its name. */
export const calculatorScreens = <Name extends keyof Routes>(
  calculators: Record<Name, () => Promise<Calculator<unknown>>>,
) =>
  (Object.keys(calculators) as Name[]).map(name => (
    <Stack.Screen key={name} name={name} component={calculatorScreen(calculators[name])} />
  ));
