import {
  type FastestStretch,
  getFastTime,
  type SearchedRun,
  type StretchOptions,
} from '@/plans/fastestStretch';
import {getVOT, type VdotResult} from '@/plans/vdot';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';

const DISTANCES = [
  {name: '1km', dist: 1000},
  {name: '5km', dist: 5000, hasVdot: true},
  {name: '10km', dist: 10_000, hasVdot: true},
  {name: '15km', dist: 15_000, hasVdot: true},
  {name: '20km', dist: 20_000},
  {name: 'Half', dist: HALF_METRES, hasVdot: true},
  {name: '25km', dist: 25_000},
  {name: '30km', dist: 30_000},
  {name: '35km', dist: 35_000},
  {name: '40km', dist: 40_000},
  {name: 'Full', dist: FULL_METRES, hasVdot: true},
];

type NamedStretch = FastestStretch & {name: string};

/** The fastest stretch of each distance that the run covers, and the best VDOT among them. */
export function fastestStretches(run: SearchedRun, options: StretchOptions) {
  const stretches: NamedStretch[] = [];
  let best: VdotResult | undefined;
  for (const {name, dist, hasVdot} of DISTANCES) {
    const stretch = getFastTime(run, dist, options);
    if (!stretch.time) continue;
    stretches.push({...stretch, name});
    const vdot = hasVdot ? getVOT(dist, stretch.sec) : undefined;
    // Of equal ones the shortest counts.
    if (vdot?.vot && (!best?.vot || vdot.vot > best.vot)) best = vdot;
  }
  return {stretches, best};
}
