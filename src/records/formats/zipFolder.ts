import {Zip, ZipDeflate} from 'fflate';
import {listFolder, readBytes, writePieces} from '@/platform/files';
import {join, type Progress} from './folders';

/** Packs the files of a folder into an archive, one after the other: all at once could be more than the memory holds. */
export async function zipFolder(folder: string, path: string, progress?: Progress): Promise<void> {
  const names = (await listFolder(folder)).filter(({isFolder}) => !isFolder).map(({name}) => name);
  await writePieces(path, pack(folder, names, progress));
}

async function* pack(folder: string, names: string[], progress?: Progress): AsyncGenerator<Uint8Array> {
  let pieces: Uint8Array[] = [];
  const zip = new Zip((error, piece) => {
    if (error) throw error;
    pieces.push(piece);
  });
  for (const [index, name] of names.entries()) {
    progress?.(index + 1, names.length);
    const file = new ZipDeflate(name);
    zip.add(file);
    file.push(await readBytes(join(folder, name)), true);
    yield* pieces;
    pieces = [];
  }
  zip.end();
  yield* pieces;
}
