import type {ReactNode} from 'react';
import {View} from 'react-native';

type LongColumnProps = {
  /** Pieces of many rows each. */
  children: ReactNode;
  /** About as high as a piece is. Without it, as for a picture, also browsers draw every piece. */
  pieceHeight?: number;
};

/** Many rows, one under the other. */
export const LongColumn = ({children}: LongColumnProps) => <View>{children}</View>;
