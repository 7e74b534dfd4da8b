import {Children, type ReactNode} from 'react';

type LongColumnProps = {children: ReactNode; pieceHeight?: number};

/**
 * Browsers lay out every row of nested flex boxes anew when one of them changes, but not those of a block. They also go
 * through all that a page shows to paint one letter, but not through pieces that are far from the screen.
 */
export const LongColumn = ({children, pieceHeight}: LongColumnProps) => (
  <div>
    {Children.map(children, piece => (
      <div
        style={
          pieceHeight
            ? {contentVisibility: 'auto', containIntrinsicHeight: `auto ${pieceHeight}px`}
            : undefined
        }
      >
        {piece}
      </div>
    ))}
  </div>
);
