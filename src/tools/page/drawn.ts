/** All that draws calculators, as one piece that loads with the first of them. */
export {CalculatorPage} from './CalculatorPage';
export {CalculatorTabs} from './CalculatorTabs';
export {Rows} from './Pieces';
