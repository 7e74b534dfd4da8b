import {Inflate} from 'fflate';
import {type OpenFile, openFile, writePieces} from '@/platform/files';
import {GetFileExt} from '@/shell/CommonUtil';
import {ZIP_EXT} from '@/shell/Constants';
import {makeTurns} from '@/shell/turns';
import {staysInFolder} from '../storedForm/filePaths';
import {freePath, join} from './folders';

/** Bytes of an archive that are unpacked in one go; they can become a thousand times as many. */
const PIECE = 64_000;
/** Milliseconds of unpacking at a stretch. */
const TURN = 100;
/** Bytes that a file may have, which is read whole later on, and that an archive may unpack to in all. */
const LARGEST = 100e6;
const MOST = 2e9;

/** Some systems write "\\" between folders, or begin with "./". */
const pathOf = (name: string) => name.replaceAll('\\', '/').replace(/^(\.\/)+/, '');

/** A file in an archive: where its part begins, how many bytes it has there, how many it unpacks to, and their checksum. */
type Entry = {path: string; start: number; packed: number; size: number; checksum: number; method: number};

class BrokenEntry extends Error {}

/**
 * Unpacks the wanted files of an archive into a folder and answers the paths of the others. Those that are broken are left
 * out, and `onBroken` hears of them. Rejects, with nothing written, when one of its entries would lie outside. An archive can
 * be larger than the memory, so it is read in pieces.
 */
export async function extractZip(
  archivePath: string,
  folder: string,
  isWanted: (path: string) => boolean,
  onProgress?: (done: number, all: number) => void,
  onBroken?: (path: string) => void,
  room = {left: MOST},
): Promise<string[]> {
  const archive = await openFile(archivePath);
  try {
    const entries = readEntries(archive);
    const outside = entries.find(({path}) => !staysInFolder(path.replace(/\/$/, '')));
    if (outside) throw new Error(`${outside.path} 不在压缩包的文件夹里`);
    const wanted = entries.filter(({path}) => isWanted(path));
    const all = wanted.reduce((sum, {size}) => sum + size, 0);
    const isTooLarge = ({path, size}: Entry) => size > LARGEST && GetFileExt(path) !== ZIP_EXT;
    if (all > Math.min(MOST, room.left) || wanted.some(isTooLarge)) throw new Error('内容太大');
    room.left -= all;

    const takeTurns = makeTurns(TURN);
    let done = 0;
    async function* unpackInTurns(entry: Entry) {
      for (const piece of unpack(archive, entry)) {
        yield piece;
        done += piece.length;
        if (await takeTurns()) onProgress?.(done, all);
      }
    }
    for (const entry of wanted) {
      try {
        await writePieces(await freePath(join(folder, entry.path)), unpackInTurns(entry));
      } catch (error) {
        if (!(error instanceof BrokenEntry)) throw error;
        onBroken?.(entry.path);
      }
    }
    return entries.map(({path}) => path).filter(path => !path.endsWith('/') && !isWanted(path));
  } finally {
    archive.close();
  }
}

/** The numbers in a part of an archive, by their places. */
function numbersIn(bytes: Uint8Array) {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const short = (at: number) => view.getUint16(at, true);
  const int = (at: number) => view.getUint32(at, true);
  return {short, int, long: (at: number) => int(at) + int(at + 4) * 2 ** 32};
}

/** What stands at the end of each archive, perhaps with a comment behind it, and in front of it in very large ones. */
const END = {mark: 0x06054b50, length: 22, longestComment: 65_535};
const LARGE_END = {mark: 0x07064b50, length: 20};
const ENTRY = {mark: 0x02014b50, length: 46};
/** Stands for a number that is too large for its place. */
const ELSEWHERE = 0xffffffff;

/** An archive ends with the list of its files. */
function readEntries(archive: OpenFile): Entry[] {
  const tailLength = Math.min(archive.size, LARGE_END.length + END.length + END.longestComment);
  const tail = numbersIn(archive.read(archive.size - tailLength, tailLength));
  let end = tailLength - END.length;
  while (end >= 0 && tail.int(end) !== END.mark) end--;
  if (end < 0) throw new Error('不是完整的压缩包');

  const before = end - LARGE_END.length;
  const isLarge = before >= 0 && tail.int(before) === LARGE_END.mark;
  const start = isLarge ? numbersIn(archive.read(tail.long(before + 8), 56)).long(48) : tail.int(end + 16);
  const list = archive.read(start, archive.size - start);
  const {short, int, long} = numbersIn(list);

  const entries: Entry[] = [];
  let at = 0;
  while (int(at) === ENTRY.mark) {
    const name = at + ENTRY.length;
    const more = name + short(at + 28);
    const next = more + short(at + 30) + short(at + 32);
    let large = more;
    while (large < next && short(large) !== 1) large += 4 + short(large + 2);
    large += 4;
    const whole = (number: number) => {
      if (number !== ELSEWHERE) return number;
      large += 8;
      return long(large - 8);
    };
    entries.push({
      path: pathOf(new TextDecoder().decode(list.subarray(name, more))),
      method: short(at + 10),
      checksum: int(at + 16),
      size: whole(int(at + 24)),
      packed: whole(int(at + 20)),
      start: whole(int(at + 42)),
    });
    at = next;
  }
  return entries;
}

const STORED = 0;
const DEFLATED = 8;

function* unpack(archive: OpenFile, entry: Entry): Generator<Uint8Array> {
  try {
    let sum = -1;
    for (const piece of inflated(archive, entry)) {
      sum = addToChecksum(sum, piece);
      yield piece;
    }
    // The files of an archive within this one have checksums of their own, and most of them may be sound.
    const isSound = ~sum >>> 0 === entry.checksum || GetFileExt(entry.path) === ZIP_EXT;
    if (!isSound) throw new Error('another checksum');
  } catch (error) {
    throw new BrokenEntry(`${entry.path} 已损坏`, {cause: error});
  }
}

function* inflated(archive: OpenFile, {start, packed, size, method}: Entry): Generator<Uint8Array> {
  if (method !== STORED && method !== DEFLATED) throw new Error(`unknown method ${method}`);
  const head = numbersIn(archive.read(start, 30));
  let at = start + 30 + head.short(26) + head.short(28);
  const end = at + packed;
  let left = size;
  let pieces: Uint8Array[] = [];
  const take = (piece: Uint8Array) => {
    left -= piece.length;
    pieces.push(piece);
  };
  const inflate = new Inflate(take);
  while (at < end) {
    const bytes = archive.read(at, Math.min(PIECE, end - at));
    at += bytes.length;
    if (method === STORED) take(bytes);
    else inflate.push(bytes, at === end);
    if (bytes.length === 0 || left < 0) throw new Error('another size');
    yield* pieces;
    pieces = [];
  }
}

/** What each value of a byte does to the checksum (CRC-32). */
const CHECKSUMS = Int32Array.from({length: 256}, (_, byte) => {
  let sum = byte;
  for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  return sum;
});

function addToChecksum(before: number, bytes: Uint8Array): number {
  let sum = before;
  for (let at = 0; at < bytes.length; at++) sum = CHECKSUMS[(sum ^ bytes[at]) & 255] ^ (sum >>> 8);
  return sum;
}
