export {getLapTable} from './table';
export type * from './types';
