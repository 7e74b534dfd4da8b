import {Directory, File, FileMode, Paths} from 'expo-file-system';
import {addressOf, pathOf} from './fileAddress';

export type FolderEntry = {name: string; isFolder: boolean};

export const documentFolder = pathOf(Paths.document.uri);
export const cacheFolder = pathOf(Paths.cache.uri);

const file = (path: string) => new File(addressOf(path));
const folder = (path: string) => new Directory(addressOf(path));
const isFolder = (path: string) => folder(path).exists;
const isSame = (from: string, to: string) => addressOf(from) === addressOf(to);
const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'));

/** A file's folder is made when it is missing. */
function newFile(path: string): File {
  const created = file(path);
  created.create({intermediates: true, overwrite: true});
  return created;
}

export async function readText(path: string): Promise<string> {
  return (await file(path).text()).replace(/^\ufeff/, '');
}

export async function readBytes(path: string): Promise<Uint8Array> {
  return file(path).bytes();
}

/** The first bytes of a file. */
export async function readStart(path: string, length: number): Promise<Uint8Array> {
  const handle = file(path).open(FileMode.ReadOnly);
  try {
    return handle.readBytes(length);
  } finally {
    handle.close();
  }
}

/** A file of which parts are read, for one that may be too large to be held whole. */
export type OpenFile = {
  size: number;
  /** Fewer bytes where the file ends before. */
  read: (from: number, length: number) => Uint8Array;
  close: () => void;
};

export async function openFile(path: string): Promise<OpenFile> {
  const handle = file(path).open(FileMode.ReadOnly);
  return {
    size: handle.size ?? 0,
    read(from, length) {
      handle.offset = from;
      return handle.readBytes(length);
    },
    close: () => handle.close(),
  };
}

/** Half a file, as a full disk makes them, doesn't stay. */
async function write(path: string, content: string | Uint8Array): Promise<void> {
  const written = newFile(path);
  try {
    written.write(content);
  } catch (error) {
    written.delete();
    throw error;
  }
}

export const writeText = (path: string, text: string): Promise<void> => write(path, text);
export const writeBytes = (path: string, bytes: Uint8Array): Promise<void> => write(path, bytes);

/** A file that may be too large to be held whole. */
export async function writePieces(path: string, pieces: AsyncIterable<Uint8Array>): Promise<void> {
  const written = newFile(path);
  try {
    for await (const piece of pieces) written.write(piece, {append: true});
  } catch (error) {
    written.delete();
    throw error;
  }
}

export async function exists(path: string): Promise<boolean> {
  return file(path).exists || isFolder(path);
}

/** 0 for a file that isn't there. */
export async function fileSize(path: string): Promise<number> {
  return file(path).exists ? file(path).size : 0;
}

/** Empty for a folder that isn't there. */
export async function listFolder(path: string): Promise<FolderEntry[]> {
  if (!isFolder(path)) return [];
  return folder(path)
    .list()
    .map(entry => ({name: entry.name, isFolder: entry instanceof Directory}));
}

export async function makeFolder(path: string): Promise<void> {
  folder(path).create({intermediates: true, idempotent: true});
}

/** Takes the place of a file that is there already. */
export async function copyFile(from: string, to: string): Promise<void> {
  if (isSame(from, to)) return;
  await makeFolder(parentOf(to));
  await file(from).copy(file(to), {overwrite: true});
}

export async function moveFile(from: string, to: string): Promise<void> {
  if (isSame(from, to)) return;
  await makeFolder(parentOf(to));
  await file(from).move(file(to), {overwrite: true});
}

/** Nothing happens when it isn't there, or when a folder has this name. */
export async function removeFile(path: string): Promise<void> {
  if (file(path).exists) file(path).delete();
}

/** A file, or a folder with all that is in it; nothing happens when it isn't there. */
export async function remove(path: string): Promise<void> {
  if (isFolder(path)) folder(path).delete();
  else await removeFile(path);
}
