import {getDistance} from 'geolib';

type Place = {latitude: number; longitude: number};

const METRES = [
  50, 100, 200, 500, 1000, 2000, 5000, 10_000, 20_000, 25_000, 50_000, 100_000, 200_000, 500_000, 1_000_000,
  2_000_000,
];

/** The zoom at which a map shows both corners; none for corners 2,000 km apart or more. */
export function getZoom(cornerA: Place, cornerB: Place): number | undefined {
  const distance = getDistance(cornerA, cornerB);
  const step = METRES.findIndex(metres => metres > distance);
  return step < 0 ? undefined : (198 - 10 * step) / 10;
}
