import {useEffect, useState} from 'react';
import {readBytes} from './files';

const isAddress = (path: string) => /^[a-z]+:/.test(path);

/** A browser shows no stored bytes: they get an address for as long as the picture is drawn. */
export function usePictureAddress(path?: string): string | undefined {
  const [address, setAddress] = useState<string>();
  const isStored = !!path && !isAddress(path);
  useEffect(() => {
    if (!isStored) return;
    let isDrawn = true;
    let made = '';
    readBytes(path).then(
      bytes => {
        if (!isDrawn) return;
        made = URL.createObjectURL(new Blob([new Uint8Array(bytes)]));
        setAddress(made);
      },
      // The picture is gone: nothing is drawn.
      () => {},
    );
    return () => {
      isDrawn = false;
      setAddress(undefined);
      URL.revokeObjectURL(made);
    };
  }, [path, isStored]);
  return isStored ? address : path || undefined;
}
