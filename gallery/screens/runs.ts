import type {Picture} from '../picture';
import {workout} from '../samples';

export const pictures: Picture[] = [
  {screen: 'Time_Add', params: {targetMode: 'NONE', targetDistance: '', targetSecond: ''}},
  {screen: 'Time_Run', params: {targetMode: 'NONE', targetDistance: '', targetSecond: ''}},
  {screen: 'Interval_Run', params: workout},
];
