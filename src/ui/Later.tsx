import {type ReactNode, startTransition, useEffect, useState} from 'react';

/** Keeps what stands below the first screen from holding it up. */
export function Later({children}: {children: ReactNode}) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setIsDue(true)), 16);
    return () => clearTimeout(timer);
  }, []);
  return isDue && children;
}
