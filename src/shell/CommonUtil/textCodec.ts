/*
 * The codec behind shared workouts and routes: a growing table of pairs, 12 bits for each code, packed into 16-bit
 * characters. Made for texts of the characters 1 to 127; other texts don't survive it.
 */
const CODE_BITS = 12;
const SINGLE_CODES = 128;
const MAX_CODES = 1 << CODE_BITS;

/** No real text comes near it; a crafted code would otherwise unpack to gigabytes. */
const LONGEST_TEXT = 50_000_000;

export function Compress(text: string): string {
  if (text === '') return '';
  const pairs = new Map<number, number>();
  let nextCode = SINGLE_CODES;
  let packed = '';
  let bits = 0;
  let bitCount = 0;
  const emit = (code: number) => {
    bits = (bits << CODE_BITS) | code;
    bitCount += CODE_BITS;
    if (bitCount < 16) return;
    bitCount -= 16;
    packed += String.fromCharCode(bits >>> bitCount);
    bits &= (1 << bitCount) - 1;
  };

  let current = text.charCodeAt(0);
  for (let index = 1; index < text.length; index++) {
    const character = text.charCodeAt(index);
    const pair = current * 0x10000 + character;
    const known = pairs.get(pair);
    if (known !== undefined) {
      current = known;
      continue;
    }
    emit(current);
    if (nextCode < MAX_CODES) pairs.set(pair, nextCode++);
    current = character;
  }
  emit(current);
  return bitCount > 0 ? packed + String.fromCharCode(bits << (16 - bitCount)) : packed;
}

/** Never fails, whatever it gets. The text may end with one NUL too many, which callers take off. */
export function Decompress(packed: string): string {
  const table = Array.from({length: SINGLE_CODES}, (_, code) => String.fromCharCode(code));
  const texts: string[] = [];
  let length = 0;
  let previous = '\0';
  let bits = 0;
  let bitCount = 0;
  for (let index = 0; index < packed.length && length < LONGEST_TEXT; index++) {
    bits = (bits << 16) | packed.charCodeAt(index);
    bitCount += 16;
    while (bitCount >= CODE_BITS) {
      bitCount -= CODE_BITS;
      const known = table[bits >>> bitCount];
      bits &= (1 << bitCount) - 1;
      const text = known ?? previous + previous[0];
      if (table.length < MAX_CODES && (known === undefined || texts.length > 0))
        table.push(previous + text[0]);
      texts.push(text);
      length += text.length;
      previous = text;
    }
  }
  return texts.join('');
}
