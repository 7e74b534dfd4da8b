import type {ReactElement, Ref} from 'react';
import type {Place} from '@/types/track';

/** Whose pictures of the world are drawn. */
export type Provider = 'mapbox' | 'amap';
export type MapKind = 'standard' | 'satellite' | 'night' | 'bus';

/** How held places become those of a map, and back. */
export type Datum = {toMap: (place: Place) => Place; fromMap: (place: Place) => Place};

export type Size = {width: number; height: number};
/** Points at each edge that something else covers. */
export type Insets = {top: number; right: number; bottom: number; left: number};

/** Places are stored ones, as everywhere in the app. Zooms are those of the provider. */
export type MapCamera = {center: Place; zoom: number};

export type MapLine = {
  id: string;
  /** A line that is shown may only grow, at its end; whatever else changes comes in a new list. */
  segments: Place[][];
  color: string;
  width?: number;
  isDashed?: boolean;
};

/** Any view on a place: with its middle, or standing on it. */
export type MapMarker = {id: string; at: Place; view: ReactElement; anchor?: 'center' | 'bottom'};

export type MapRest = MapCamera & {
  /** The user has moved the map, and not the app. */
  byUser: boolean;
};

export type MapCanvasRef = {
  /** Without a duration at once. */
  moveTo: (to: {center?: Place; zoom?: number; bearing?: number; duration?: number}) => void;
  /** What is shown now, also while the map is moving. */
  look: () => Promise<MapCamera | null>;
  /** The address of a picture of what is shown. */
  capture: () => Promise<string>;
};

export type EngineProps = {
  ref?: Ref<MapCanvasRef>;
  provider: Provider;
  kind: MapKind;
  datum: Datum;
  initial: MapCamera;
  lines: MapLine[];
  markers: MapMarker[];
  /** Zooming and turning leave the middle of the map where it is. */
  isPinned: boolean;
  onPress?: () => void;
  /** A finger begins to move the map. */
  onGesture?: () => void;
  onRest?: (rest: MapRest) => void;
  onProblem: (problem: MapProblem | null) => void;
};

/** "engine": nothing can be drawn here. "tiles": the pictures of the ground don't come. */
export type MapProblem = 'engine' | 'tiles';
