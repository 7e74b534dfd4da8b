/* The rules of records that many screens need. They stand in the folders named here. */

export * from './crossTraining';
export * from './downloads';
export * from './formats';
export {addHeartrate, addZoneCount, getMaxHRList} from './heartRate/summaries';
export * from './heartRate/zones';
export {getRestBetweenSecond} from './joining/join';
export * from './joining/sameRunning';
export * from './laps/goalRate';
export * from './laps/subtotals';
export * from './pace/currentGroup';
export * from './pace/groupNames';
export * from './pace/groupPaces';
export * from './routes';
export {canParseGpxByDetail, GetRunDetailJson, SetRunDetailJson} from './runStore/details';
export * from './runStore/importRun';
export * from './runStore/upkeep';
export * from './shoes/shoeList';
export {compareShoe} from './shoes/totals';
export {staysInFolder} from './storedForm/filePaths';
export {getKey, getKeyType} from './storedForm/keys';
export {getElapsedSecond} from './storedForm/storedRun';
export {getSummaryResult} from './storedForm/summary';
export * from './track/elevation';
export * from './track/kmMarkers';
export * from './track/line';
export * from './workout/plan';
