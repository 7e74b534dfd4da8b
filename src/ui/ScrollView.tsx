import type {ComponentProps} from 'react';
import {ScrollView as NativeScrollView} from 'react-native';

export type ScrollViewProps = ComponentProps<typeof NativeScrollView>;

// Without the inset iOS may draw the indicator in the middle of the page.
export const ScrollView = (props: ScrollViewProps) => (
  <NativeScrollView scrollIndicatorInsets={{right: 1}} {...props} />
);
