import type {PaceGroup} from '@/types/plan';
import {ZIZ_BLACK, ZIZ_BLUE, ZIZ_GREEN, ZIZ_PURPLE, ZIZ_RED, ZIZ_YELLOW} from '../Constants';

/** The groups named by colours; the first row holds the captions of the table. */
export const paceData: PaceGroup[] = [
  {
    name: '  ',
    colorNameE: '      ',
    color: 'white',
    fontColor: '#0075c4',
    fiveK: '5k',
    marathon: '42.195km',
    pace: {mile: 'mile', fiveK: '5k', tenK: '10k', marathon: 'marathon', tempo: 'tempo', home_long: 'long'},
  },
  {
    name: '黄',
    colorNameE: 'Volt',
    color: ZIZ_YELLOW,
    fontColor: 'black',
    fiveK: '17:25',
    marathon: '2h48m',
    pace: {mile: '3:10', fiveK: '3:30', tenK: '3:39', marathon: '4:00', tempo: '3:47', home_long: '4:21'},
  },
  {
    name: '黑',
    colorNameE: 'Black',
    color: ZIZ_BLACK,
    fontColor: 'white',
    fiveK: '19:00',
    marathon: '3h02m',
    pace: {mile: '3:30', fiveK: '3:50', tenK: '4:00', marathon: '4:20', tempo: '4:06', home_long: '4:40'},
  },
  {
    name: '紫',
    colorNameE: 'Purple',
    color: ZIZ_PURPLE,
    fontColor: 'white',
    fiveK: '20:45',
    marathon: '3h20m',
    pace: {mile: '3:50', fiveK: '4:10', tenK: '4:20', marathon: '4:45', tempo: '4:31', home_long: '4:58'},
  },
  {
    name: '蓝',
    colorNameE: 'Blue',
    color: ZIZ_BLUE,
    fontColor: 'white',
    fiveK: '22:45',
    marathon: '3h43m',
    pace: {mile: '4:10', fiveK: '4:35', tenK: '4:45', marathon: '5:20', tempo: '5:00', home_long: '5:26'},
  },
  {
    name: '绿',
    colorNameE: 'Green',
    color: ZIZ_GREEN,
    fontColor: 'white',
    fiveK: '24:50',
    marathon: '4h05m',
    pace: {mile: '4:40', fiveK: '5:00', tenK: '5:20', marathon: '5:50', tempo: '5:33', home_long: '5:54'},
  },
  {
    name: '红',
    colorNameE: 'Red',
    color: ZIZ_RED,
    fontColor: 'white',
    fiveK: '28:35',
    marathon: '4h32m',
    pace: {mile: '5:20', fiveK: '5:45', tenK: '6:00', marathon: '6:30', tempo: '6:25', home_long: '6:32'},
  },
];
