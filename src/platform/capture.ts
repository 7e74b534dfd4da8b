import type {View} from 'react-native';
import {pathOf} from './fileAddress';

/** The name of a format is the extension of its files. */
export type PictureFormat = 'jpg' | 'png';

/** Draws a view with all that it holds, far beyond the screen too, and answers the address of the picture. */
export async function captureView(view: View, format: PictureFormat = 'jpg'): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  // Otherwise iOS leaves a long picture blank, without a word. Drawn in this way it only lacks gradients.
  return captureRef(view, {format, quality: 1, result: 'tmpfile', useRenderInContext: true});
}

/** The same as a file to hand on; answers its path. A phone draws it with all the pixels of its screen. */
export async function capturePhoto(view: View, _side: number): Promise<string> {
  return pathOf(await captureView(view));
}
