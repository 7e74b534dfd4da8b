import type {Texts} from '@/tools/page/calculator';
import {whole} from '@/tools/page/figures';

/** Near enough for a track, and what tracks are measured with. */
// biome-ignore lint/suspicious/noApproximativeNumericConstant: not π itself
const PI = 3.1416;
const LANES = 8;

export type Lane = {name: string; radius: string; length: string};

/** Cut to millimetres, as the bare number has them. */
const cut = (metres: number) => Math.floor(metres * 1000) / 1000;

/** What one lap is in each lane, measured 30 cm from the inner edge of the first and 20 cm from that of the others. */
export function lanesOf({trackLength, trackWidth, trackCurb, straight_m, straight_mm}: Texts): Lane[] {
  const straight = whole(straight_m) + whole(straight_mm) / 1000;
  const first = cut((Number(trackLength) / 2 - straight) / PI) + 0.001;
  const edge = first - (trackCurb === '1' ? 0.3 : 0.2);
  return Array.from({length: LANES}, (_, lane) => {
    const radius = cut(edge + Number(trackWidth) * lane + (lane === 0 ? 0.3 : 0.2)).toFixed(3);
    const length = Math.round(2 * (straight + PI * Number(radius)) * 1000) / 1000;
    return {name: `${lane + 1}道`, radius, length: length.toFixed(3)};
  });
}
