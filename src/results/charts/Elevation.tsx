import type {ElevationSummary, PackedLine, TrackLine} from '../../types/track';
import type {ChartProps} from './chartProps';

type ElevationProps = ChartProps<'elevation'> & {
  /** The run's stored summary; without one it is worked out from the track. */
  ele?: ElevationSummary;
  polylines?: TrackLine | PackedLine;
};

/** The elevations of a run with GPS. Give it a new key when the run has changed. */
export function Elevation(_props: ElevationProps) {
  return null;
}
