export * from './coordinates';
export {GetDistance, towards} from './distance';
export * from './navigation';
export * from './simplify';
