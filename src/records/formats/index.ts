/*
 * Files in and out. What reads and writes the formats themselves loads when it is first needed.
 */

export {type ExportChoices, type Exported, writeBatchFile_GPX, writeBatchFile_Pace} from './batchExport';
export {type ImportAnswer, type ImportChoices, readBatchFile} from './batchImport';
export {csvText} from './csv';
export {
  canWriteFile,
  DeleteAllGPX,
  deleteBatchExportFile,
  deleteBatchImportFile,
  deleteFile,
  deleteFolder,
  type FolderAnswer,
  freePath,
  type Progress,
} from './folders';
export type {GpxRoute, GpxRun} from './gpxJson';
export {putIntoImportFolder} from './importedFiles';
export {getImportSettings} from './importSettings';
export {keepOwnLaps} from './lapRules';
export {shareCSV, shareFile, shareGPX_Route, shareGPX_Run, sharePdf} from './share';
export {isTrackFileKind, readTrackFile, startsInFuture, type TrackFileKind} from './trackFile';
