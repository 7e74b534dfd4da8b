import type {ReactNode} from 'react';

/** Browsers lay out every row of nested flex boxes anew when one of them changes, but not those of a block. */
export const LongColumn = ({children}: {children: ReactNode}) => <div>{children}</div>;
