import {createContext, useContext, useSyncExternalStore} from 'react';
import type {TextStyle} from 'react-native';

const BLUE = '#0075c4';
const INK = '#2f2f4f';

/** The colours of the app, a group for each family of screens. A pair is the two ends of a gradient. */
export const color = {
  appTitle: {background: BLUE, fontColor: 'white'},
  pageTitle: {background: '#268acd'},
  mainTab: {inactiveFont: 'white', activeFont: '#fffc00'},
  fikeK_Pace_Background: '#EBEBEB',
  half_Pace_Background: '#EBEBFB',
  axisColor: '#90a4ae',
  averageHearLineColor: INK,
  axisLabel: '#455a64',
  ResultList: {
    linear: ['aliceblue', 'aliceblue'],
    free: '#FFAEB9',
    race: '#218868',
    handmade: '#218868',
    hiddenRow: {copyBg: '#1485EF', topBg: '#FA9E3B', delBg: '#FB5151', font: 'white'},
    border: 'lightblue',
  },
  raceDetail: {
    bg: 'ghostwhite',
    linear: ['ghostwhite', 'ghostwhite'],
    font: BLUE,
    listTitle: 'black',
    title: 'black',
    border: 'lightblue',
    log: 'gray',
  },
  zizDetail: {
    bg: 'ghostwhite',
    highLight: ['lightblue', 'lightblue'],
    normal: ['ghostwhite', 'ghostwhite'],
    font: BLUE,
    hightLightFont: INK,
    totalLabel: 'black',
    title: 'black',
    border: 'lightblue',
    btn1: BLUE,
    btn3: 'black',
  },
  zizSelect: {refresh: 'gray', planBg: 'aliceblue', planFont: INK},
  zizEdit: {
    topBtn: {bg: '#298bcd', font: 'white'},
    topLableLeft: 'black',
    leftLabel: 'black',
    rightLabel: 'black',
    hiddenRow: {copyBg: 'dodgerblue', delBg: '#CD2626', font: 'white'},
    unlock: {btn1: BLUE, btn2: BLUE},
    edit: {btn1: BLUE, btn2: BLUE},
    run: {btn1: BLUE, btn2: BLUE},
    title: 'black',
    no: INK,
    input: {border: 'lightblue', font: BLUE},
    listText: INK,
    dropListNormal: {font: 'black', bg: 'aliceblue'},
    dropListHighlight: {font: BLUE, bg: 'beige'},
    totalLinearColor: 'ghostwhite',
    border: 'lightblue',
  },
  zizRun: {
    font: 'white',
    bg: '#152346',
    bg2: '#3f4c43',
    trackColor: 'red',
    tintBgColor: '#CDC8B1',
    run: '#C40F0F',
    rest: '#28AF70',
  },
  marathonFinish: {
    btnTopPace: '#298bcd',
    paceBorder: 'lightblue',
    input: {border: 'lightblue', font: BLUE},
    listText: INK,
    listText1: BLUE,
    listText2: INK,
    listTitle: 'black',
    btn1: BLUE,
    btn2: BLUE,
    oddBg: '#F0FAFA',
  },
  myPaceInput: {
    radio: {btn: 'lightblue', label: INK},
    input: {border: 'lightblue', font: BLUE},
    border: 'lightblue',
    btn1: BLUE,
    btn2: BLUE,
    leftLabel: 'black',
    textLabel: INK,
  },
  myPaceResult: {border: 'lightblue', title: 'black', text1: BLUE, text2: INK, btn1: BLUE, btn2: BLUE},
  toolList: {
    subTitle: 'black',
    select: {bg: BLUE, font: 'white'},
    memo: 'gray',
    radio: {btn: 'lightblue'},
    category: {icon: 'lightblue', label: BLUE, border: 'lightblue'},
    item: {label: INK},
    arrow: 'gray',
  },
  checkList: {
    add: 'lightgray',
    del: 'gray',
    select: BLUE,
    normal: 'lightblue',
    check: INK,
    border: 'lightgray',
  },
  topic: {
    tabBar: {bg: 'white', activeText: BLUE, inactiveText: INK, border: BLUE},
    refresh: 'gray',
    search: 'gray',
    clear: 'gray',
    memo: 'gray',
    border: 'gray',
    icon: 'gray',
    subTitle: 'gray',
    title: 'black',
  },
  info: {bg: 'ghostwhite', itemBg: 'white', border: 'lightblue'},
} as const;

/** Distances between things, in points. */
export const space = {xs: 4, s: 8, m: 12, l: 16, xl: 24} as const;

/** The smallest side of an area that takes a touch. */
export const TOUCH = 44;

/** Titles, labels of buttons and big figures; all its digits are equally wide. */
export const titleFont: TextStyle = {
  fontFamily: 'TeX Gyre Schola',
  fontWeight: 'bold',
  fontVariant: ['tabular-nums'],
};

// biome-ignore format: one line reads better
export type FontSize =
  | 5 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16 | 17 | 18 | 19 | 20 | 21 | 22 | 23 | 24 | 25 | 26 | 27
  | 30 | 35 | 40 | 45 | 50 | 55 | 60 | 70 | 200;

const INSTALLED_BASE = 10;
let base = INSTALLED_BASE;
const listeners = new Set<() => void>();

/** Takes the user's base size ("7" to "15"); texts on open screens follow at once. */
export function setFontSize(newBase: number | string) {
  base = Number.parseInt(String(newBase), 10) || INSTALLED_BASE;
  for (const listener of listeners) listener();
}

/** A text size by its name, at the user's base size: ask for it while drawing, not when a style table is made. */
export function fontSize(name: FontSize): number {
  if (name === 23 || name === 24) return name;
  const extra = name === 60 || name === 70 ? 10 : 0;
  return name + extra + base - INSTALLED_BASE;
}

/** The size that a name had before the user chose one: for texts in boxes of a fixed size. */
export function fixedFontSize(name: FontSize): number {
  if (name < 20) return name + 1;
  return name === 60 || name === 70 ? name + 10 : name;
}

/** Hands the base size down to every text; the navigation container stands inside its provider. */
export const BaseFontSize = createContext(INSTALLED_BASE);

export const useBaseFontSize = () =>
  useSyncExternalStore(
    listener => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => base,
  );

/** `fontSize` for screens that compute with it: they are drawn again when the user changes the base size. */
export function useFontSize() {
  useContext(BaseFontSize);
  return fontSize;
}
