import {addressOf} from './fileAddress';

/** Where `Image` finds the picture at `path`, which may also be an address on the web. */
export const usePictureAddress = (path?: string): string | undefined => (path ? addressOf(path) : undefined);
