/** Far more than is ever drawn. */
const MOST_POINTS = 500;

/** The marks of a JPEG that its size follows. */
const FRAME = /[\xc0-\xc3\xc5-\xc7\xc9-\xcb\xcd-\xcf]/;

/** Points of the longer side, as a JPEG or PNG tells them in its head; infinite for anything else. */
function longerSide(bytes: string): number {
  const word = (at: number) => 256 * bytes.charCodeAt(at) + bytes.charCodeAt(at + 1);
  if (bytes.startsWith('\x89PNG')) {
    return Math.max(65_536 * word(16) + word(18), 65_536 * word(20) + word(22));
  }
  if (word(0) !== 0xffd8) return Infinity;
  for (let at = 2; word(at) >= 0xff00; at += 2 + word(at + 2)) {
    if (FRAME.test(bytes[at + 1])) return Math.max(word(at + 5), word(at + 7));
  }
  return Infinity;
}

/**
 * Whether a text is a small picture in Base64. It comes from other members: anything else could lead elsewhere, and a few
 * kilobytes can unpack to more than the memory holds.
 */
export const isSmallPicture = (text: string): boolean =>
  text.length < 20_000 &&
  text.length % 4 === 0 &&
  /^[A-Za-z0-9+/]+={0,2}$/.test(text) &&
  longerSide(atob(text)) <= MOST_POINTS;
