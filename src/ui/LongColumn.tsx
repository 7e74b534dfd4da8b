import type {ReactNode} from 'react';
import {View} from 'react-native';

/** Many rows, one under the other. */
export const LongColumn = ({children}: {children: ReactNode}) => <View>{children}</View>;
