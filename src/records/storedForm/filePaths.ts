import {BATCH_IMPORT_DIR, GPX_DIR} from '@/shell/Constants';

/** Names of files come with runs and shoes of others and lead to deletion: they may not climb out of their folder. */
export function staysInFolder(path: string): boolean {
  return !path.includes('\\') && path.split('/').every(part => !['', '.', '..'].includes(part));
}

/** Where the source of a run lies in the import folder; nothing when it won't stay there. */
export function toImportPath(filePath: string | undefined): string | undefined {
  if (!filePath || filePath.includes(GPX_DIR)) return undefined;
  const path = filePath.replace(BATCH_IMPORT_DIR, '');
  return staysInFolder(path) ? path : undefined;
}
