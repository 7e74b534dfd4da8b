import type {Page} from '@playwright/test';
import type {Config} from '@/types/config';
import type {Routes} from '@/types/routes';

/** Documents of the app's store by key. A number as key is a run, by its start. */
export type Stored = Record<string, unknown>;

/** A screen as the gallery shows it. */
export type Picture = {
  [Name in keyof Routes]: {
    screen: Name;
    /** What tells it from other pictures of the same screen. */
    name?: string;
    /** The runner has just installed the app: there is no sample data. */
    isNew?: boolean;
    /** Stored besides the sample data. */
    stored?: Stored;
    settings?: Partial<Config>;
    /** Records of the cloud by class; without them there is no network. */
    cloud?: Record<string, object[]>;
    /** Buttons that are pressed in turn before the picture is taken. */
    press?: string[];
    /** What else a user does before. */
    act?: (page: Page) => Promise<unknown>;
  } & (undefined extends Routes[Name] ? {params?: Routes[Name]} : {params: Routes[Name]});
}[keyof Routes];
