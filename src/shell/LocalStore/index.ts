export * from './calculators';
export * from './documents';
export {toStoredSummary} from './runSummary';
export * from './runs';
export * from './settings';
export {
  _get,
  _save,
  DamagedDocumentError,
  type Documents,
  getAllKeys,
  keepAside,
  NOT_SAVED_UNREAD,
  removeItem,
  type SaveCode,
  StoreReadError,
  tellSaveError,
} from './store';
