import type {Ref} from 'react';
import {ScrollView as NativeScrollView, type ScrollViewProps as NativeScrollViewProps} from 'react-native';

export type ScrollViewProps = NativeScrollViewProps & {ref?: Ref<NativeScrollView>};

// Without the inset iOS may draw the indicator in the middle of the page.
export const ScrollView = (props: ScrollViewProps) => (
  <NativeScrollView scrollIndicatorInsets={{right: 1}} {...props} />
);
