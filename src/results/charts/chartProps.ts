import type {Config} from '@/types/config';

/** What every widget of this folder takes; `Keys` are the settings that it knows. */
export type ChartProps<Keys extends keyof Config> = {
  /** The settings record: read when the widget is created, and what the user switches is written into it. */
  settings: Pick<Config, Keys>;
  /** The screen is taking a picture of itself: marks and boxes to tap on are left out. */
  isPhotoing?: boolean;
};

export type ChartSize = {height?: number; width?: number};
