import type {View} from 'react-native';
import {captureRef} from 'react-native-view-shot';

const JPEG = {format: 'jpg', quality: 1, result: 'tmpfile'} as const;

/** Draws a view with all that it holds, far beyond the screen too, and answers the address of the JPEG. */
export async function captureView(view: View): Promise<string> {
  try {
    return await captureRef(view, JPEG);
  } catch {
    // iOS refuses very large views; drawn in this way they only lose their gradients.
    return captureRef(view, {...JPEG, useRenderInContext: true});
  }
}
