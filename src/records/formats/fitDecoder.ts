import FitParser from 'fit-file-parser';

export type Fit = Awaited<ReturnType<FitParser['parseAsync']>>;

const MARK = [0x2e, 0x46, 0x49, 0x54];

/**
 * Watches that were switched off too soon leave a header without the mark or with a wrong size; the data are good all the
 * same. A size that leads to an activity is right, whatever follows it: another file, or what is left of one.
 */
export async function decodeFit(file: Uint8Array): Promise<Fit> {
  const head = file[0] === 12 ? 12 : 14;
  if (file.length < head + 2) throw new Error('不是 FIT 文件');
  const bytes = file.slice();
  bytes[0] = head;
  bytes.set(MARK, 8);
  const parse = () => new FitParser({mode: 'list', force: true}).parseAsync(bytes.buffer);
  const fit = await parse().catch(() => null);
  if (fit?.activity) return fit;
  const size = new DataView(bytes.buffer);
  const end = head + size.getUint32(4, true);
  const isFollowed = MARK.every((mark, i) => bytes[end + 10 + i] === mark);
  if (fit && isFollowed) return fit;
  size.setUint32(4, bytes.length - head - 2, true);
  return parse();
}

/** What the watch's clock said, right or wrong. */
export const clockOf = (time: Date | string | undefined) => new Date(time ?? 0).getTime();
