import type {Picture} from '../picture';
import {runs} from '../samples';

const lake = {
  polylines: (runs.easy.polylines ?? []).map(segment =>
    segment.map(([latitude, longitude]) => ({latitude, longitude})),
  ),
  hasKmMarker: true,
  totalDistance: 10_000,
  averagePace: '5:18',
  totalRunSecond: 3180,
  heartRate: 152,
};

export const pictures: Picture[] = [
  {screen: 'MapBox_BigMapPage', params: lake, press: ['公里牌']},
  {screen: 'MapGaode_BigMapPage', params: lake, press: ['公里牌']},
];
