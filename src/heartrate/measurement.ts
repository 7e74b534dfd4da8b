/** The heart rate in a strap's measurement: flags, then a value of 8 or 16 bits. 0 is no reading, also when it is cut off. */
export function heartRateOf([flags = 0, low = 0, high = 0]: Uint8Array): number {
  return flags & 1 ? low | (high << 8) : low;
}
