export {withPlannedDistances} from './lapRules';
export {getLapTable} from './table';
export type * from './types';
