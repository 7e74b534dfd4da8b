import type {Picture} from '../picture';
import {lakeRoute} from '../samples';

const lake = {
  polylines: lakeRoute.naviPolylines,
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
