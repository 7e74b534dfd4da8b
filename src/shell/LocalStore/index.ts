export * from './calculators';
export * from './documents';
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
