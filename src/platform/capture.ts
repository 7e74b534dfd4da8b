import type {View} from 'react-native';

/** The name of a format is the extension of its files. */
export type PictureFormat = 'jpg' | 'png';

/** Draws a view with all that it holds, far beyond the screen too, and answers the address of the picture. */
export async function captureView(view: View, format: PictureFormat = 'jpg'): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  const options = {format, quality: 1, result: 'tmpfile'} as const;
  try {
    return await captureRef(view, options);
  } catch {
    // iOS refuses very large views; drawn in this way they only lose their gradients.
    return captureRef(view, {...options, useRenderInContext: true});
  }
}
