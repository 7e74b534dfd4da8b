import type {View} from 'react-native';

export async function captureView(view: View): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  return captureRef(view, {format: 'jpg', quality: 1, result: 'data-uri'});
}
