/* What the rows of a workout mean: to its editors, its graph and the run that follows them. */

export * from './groups';
export * from './laps';
export * from './overrides';
export * from './rights';
export * from './rows';
