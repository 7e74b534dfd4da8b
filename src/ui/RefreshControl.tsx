import type {ReactNode} from 'react';
import {RefreshControl as NativeControl, type StyleProp, type ViewStyle} from 'react-native';
import {color} from './theme';

export type RefreshControlProps = {
  refreshing: boolean;
  onRefresh: () => void;
  /** What is said while the list is refreshed; Android shows its wheel only. */
  title?: string;
  /** The list gives these two by itself. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Refreshes a list that is pulled down: `<ScrollView refreshControl={<RefreshControl … />}>`. */
export const RefreshControl = ({refreshing, title = '刷新中......', ...props}: RefreshControlProps) => (
  <NativeControl
    {...props}
    refreshing={refreshing}
    title={refreshing ? title : ''}
    titleColor={color.topic.refresh}
    tintColor={color.topic.refresh}
    colors={[color.appTitle.background]}
  />
);
