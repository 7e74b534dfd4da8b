import {type Ref, useContext} from 'react';
import {ScrollView as NativeScrollView, type ScrollViewProps as NativeScrollViewProps} from 'react-native';
import {InPopup} from './inPopup';

export type ScrollViewProps = NativeScrollViewProps & {ref?: Ref<NativeScrollView>};

export const ScrollView = (props: ScrollViewProps) => (
  <NativeScrollView
    // Without the inset iOS may draw the indicator in the middle of the page.
    scrollIndicatorInsets={{right: 1}}
    automaticallyAdjustKeyboardInsets={!useContext(InPopup)}
    {...props}
  />
);
