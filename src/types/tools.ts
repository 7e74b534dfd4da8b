/** One row of the predicted-times table; the times are '' until a predictor stores them. */
export type PredictedTimes = {
  name: string;
  fiveK: string;
  tenK: string;
  half: string;
  full: string;
  description: string;
};

export type ToolEntry = {
  name: string;
  component: string;
  star: boolean;
  description: string;
  enable?: boolean;
};

export type ToolCategory = {categoryName: string; categoryKey: string; open: boolean; itemList: ToolEntry[]};

/** What the screen of a tool is opened with. */
export type ToolPageParams = {
  /** The entry that opened it; a predictor keeps its times under this name. */
  name?: string;
  /** The entry's label, which most screens take for their title. */
  description?: string;
  /** Inside another screen, as a tab, it is absent. */
  from?: 'TOOL_LIST' | 'INFO_LIST' | 'Interval_Edit' | 'RUN_RESULT';
  /** A screen that can also only show is for changing when this is empty or absent. */
  mode?: string;
  subTitle?: string;
  url?: string;
  /** Out of the details of a run: "m:ss" per km, and metres. */
  pace?: string;
  distance?: number;
};

/** The older form of a stored tools layout. */
export type ToolStar = {name: string; star: boolean; categoryName?: undefined};

export type TopicTab = {
  name: string;
  classId: string;
  amount: number;
  update: string;
  sort: string;
  /** 1: its articles are read whole, not in pages. */
  all?: number;
};
export type TopicTabs = {tabs: TopicTab[]};

/** One result of a distance in the personal bests. */
export type PBResult = {
  title: string;
  dist: number;
  name: string;
  sec: number;
  time: string;
  pace: string;
  date: string;
  /** Local midnight of `date` in milliseconds. */
  value: number;
  key: string;
  speed?: number;
};

export type PBEntry = {
  dist: number;
  name: string;
  date: string;
  time: string;
  sec: number;
  pace: string;
  key: string;
  his: PBResult[];
  best10: PBResult[];
  worst10: PBResult[];
  isFreeDis?: boolean;
};
