import type {View} from 'react-native';

export type PictureFormat = 'jpg' | 'png';

export async function captureView(view: View, format: PictureFormat = 'jpg'): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  return captureRef(view, {format, quality: 1, result: 'data-uri'});
}
