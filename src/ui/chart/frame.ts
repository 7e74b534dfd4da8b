import {fontSize} from '../theme';

/** The length of a tick. */
export const TICK = 4;
/** Around a chart, and between a tick and its text. */
export const GAP = 3;

/** The size of the texts at the axes. */
export const tickSize = () => fontSize(9);

/** The height of a chart with an axis below whose bars have so many points for themselves. */
export const heightAround = (bars: number) => bars + 2 * GAP + TICK + tickSize();
