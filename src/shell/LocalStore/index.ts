export * from './calculators';
export * from './documents';
export {toStoredSummary} from './runSummary';
export * from './runs';
export * from './settings';
export {
  _get,
  _save,
  DamagedDocumentError,
  getAllKeys,
  removeItem,
  type SaveCode,
  StoreReadError,
} from './store';
