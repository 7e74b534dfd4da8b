import type {View} from 'react-native';

const JPEG = {format: 'jpg', quality: 1, result: 'tmpfile'} as const;

/** Draws a view with all that it holds, far beyond the screen too, and answers the address of the JPEG. */
export async function captureView(view: View): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  try {
    return await captureRef(view, JPEG);
  } catch {
    // iOS refuses very large views; drawn in this way they only lose their gradients.
    return captureRef(view, {...JPEG, useRenderInContext: true});
  }
}
