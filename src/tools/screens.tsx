import type {ToolPageParams} from '@/types/tools';
import {calculatorScreens} from './page/toolScreen';
import {predictors} from './predictors';

declare module '@/types/routes' {
  interface Routes extends Record<keyof typeof predictors, ToolPageParams> {}
}

export const toolScreens = calculatorScreens(predictors);
