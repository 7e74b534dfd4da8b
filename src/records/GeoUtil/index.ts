export * from './coordinates';
export {GetDistance, lineLength, towards} from './distance';
export * from './navigation';
export * from './simplify';
