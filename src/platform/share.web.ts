import {readBytes} from './files';

/** A browser hands files over as downloads. */
export async function shareFile(path: string, _title: string): Promise<'shared' | 'dismissed'> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([new Uint8Array(await readBytes(path))]));
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  return 'shared';
}
