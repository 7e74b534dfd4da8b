import type {View} from 'react-native';
import {captureRef} from 'react-native-view-shot';

export const captureView = (view: View): Promise<string> =>
  captureRef(view, {format: 'jpg', quality: 1, result: 'data-uri'});
