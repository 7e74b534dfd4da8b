import type {Config} from '@/types/config';

/** What every widget of this folder takes; `Keys` are the settings that it knows. */
export type ChartProps<Keys extends keyof Config> = {
  /** Read when the widget is created. */
  settings: Pick<Config, Keys>;
  /** The screen is taking a picture of itself: marks and boxes to tap on are left out. */
  isPhotoing?: boolean;
};

export type ChartSize = {height?: number; width?: number};
