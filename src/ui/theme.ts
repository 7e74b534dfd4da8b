import {createContext, useContext, useSyncExternalStore} from 'react';
import type {TextStyle} from 'react-native';

/** The colours of the app by what they do. */
export const palette = {
  /** Title bars, buttons, and the values that matter. */
  accent: '#0075c4',
  /** What stands on a filled ground. */
  onAccent: 'white',
  /** Titles and labels. */
  heading: 'black',
  /** Texts of lists. */
  ink: '#2f2f4f',
  /** Captions, hints and idle icons. */
  muted: 'gray',
  /** What can't be pressed now. */
  off: 'lightgray',
  alarm: 'red',
  /** Lines of charts, ticks and switches; the second line where two are drawn. */
  plot: '#3A5FCD',
  plotOther: 'red',

  /** The ground of a page; what lies on it; what stands out there; what is set aside. */
  page: 'ghostwhite',
  surface: 'white',
  raised: 'aliceblue',
  aside: '#f2f2f2',
  /** The row that is being run. */
  current: 'rgba(173, 216, 230, 0.3)',
  /** Holds together what is repeated. */
  block: '#778899',
  /** Over the screen behind a popup. */
  shade: '#0006',

  /** Round boxes and fields, and between rows. */
  line: 'lightblue',
  hairline: '#e3e8ee',
} as const;

/**
 * The same for each family of screens, with the few that are its own. A pair is the two ends of a gradient. The names are
 * kept whole, though nobody draws a third of them: look for a value's readers before you change it. Buttons take
 * `myPaceInput.btn1`.
 */
export const color = {
  appTitle: {background: palette.accent, fontColor: palette.onAccent},
  pageTitle: {background: '#268acd'},
  mainTab: {inactiveFont: palette.onAccent, activeFont: '#fffc00'},
  fikeK_Pace_Background: '#EBEBEB',
  half_Pace_Background: '#EBEBFB',
  axisColor: '#90a4ae',
  averageHearLineColor: palette.ink,
  axisLabel: '#455a64',
  ResultList: {
    linear: [palette.raised, palette.raised],
    free: '#FFAEB9',
    race: '#218868',
    handmade: '#218868',
    hiddenRow: {copyBg: '#1485EF', topBg: '#FA9E3B', delBg: '#FB5151', font: palette.onAccent},
    border: palette.line,
  },
  raceDetail: {
    bg: palette.page,
    linear: [palette.page, palette.page],
    font: palette.accent,
    listTitle: palette.heading,
    title: palette.heading,
    border: palette.line,
    log: palette.muted,
  },
  zizDetail: {
    bg: palette.page,
    highLight: [palette.line, palette.line],
    normal: [palette.page, palette.page],
    font: palette.accent,
    hightLightFont: palette.ink,
    totalLabel: palette.heading,
    title: palette.heading,
    border: palette.line,
    btn1: palette.accent,
    btn3: palette.heading,
  },
  zizSelect: {refresh: palette.muted, planBg: palette.raised, planFont: palette.ink},
  zizEdit: {
    topBtn: {bg: '#298bcd', font: palette.onAccent},
    topLableLeft: palette.heading,
    leftLabel: palette.heading,
    rightLabel: palette.heading,
    hiddenRow: {copyBg: 'dodgerblue', delBg: '#CD2626', font: palette.onAccent},
    unlock: {btn1: palette.accent, btn2: palette.accent},
    edit: {btn1: palette.accent, btn2: palette.accent},
    run: {btn1: palette.accent, btn2: palette.accent},
    title: palette.heading,
    no: palette.ink,
    input: {border: palette.line, font: palette.accent},
    listText: palette.ink,
    dropListNormal: {font: palette.heading, bg: palette.raised},
    dropListHighlight: {font: palette.accent, bg: 'beige'},
    totalLinearColor: palette.page,
    border: palette.line,
  },
  zizRun: {
    font: palette.onAccent,
    bg: '#152346',
    bg2: '#3f4c43',
    trackColor: 'red',
    tintBgColor: '#CDC8B1',
    run: '#C40F0F',
    rest: '#28AF70',
  },
  marathonFinish: {
    btnTopPace: '#298bcd',
    paceBorder: palette.line,
    input: {border: palette.line, font: palette.accent},
    listText: palette.ink,
    listText1: palette.accent,
    listText2: palette.ink,
    listTitle: palette.heading,
    btn1: palette.accent,
    btn2: palette.accent,
    oddBg: '#F0FAFA',
  },
  myPaceInput: {
    radio: {btn: palette.line, label: palette.ink},
    input: {border: palette.line, font: palette.accent},
    border: palette.line,
    btn1: palette.accent,
    btn2: palette.accent,
    leftLabel: palette.heading,
    textLabel: palette.ink,
  },
  myPaceResult: {
    border: palette.line,
    title: palette.heading,
    text1: palette.accent,
    text2: palette.ink,
    btn1: palette.accent,
    btn2: palette.accent,
  },
  toolList: {
    subTitle: palette.heading,
    select: {bg: palette.accent, font: palette.onAccent},
    memo: palette.muted,
    radio: {btn: palette.line},
    category: {icon: palette.line, label: palette.accent, border: palette.line},
    item: {label: palette.ink},
    arrow: palette.muted,
  },
  checkList: {
    add: palette.off,
    del: palette.muted,
    select: palette.accent,
    normal: palette.line,
    check: palette.ink,
    border: palette.off,
  },
  topic: {
    tabBar: {
      bg: palette.surface,
      activeText: palette.accent,
      inactiveText: palette.ink,
      border: palette.accent,
    },
    refresh: palette.muted,
    search: palette.muted,
    clear: palette.muted,
    memo: palette.muted,
    border: palette.muted,
    icon: palette.muted,
    subTitle: palette.muted,
    title: palette.heading,
  },
  info: {bg: palette.page, itemBg: palette.surface, border: palette.line},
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
