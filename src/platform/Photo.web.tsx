import {useState} from 'react';
import type {PhotoProps} from './Photo';

export type {PhotoProps};

/** A plain picture in a clipped box: a background, which `Image` draws, would come out blurred in a capture. */
export function Photo({address, side}: PhotoProps) {
  const [shape, setShape] = useState({width: side, height: side});
  const left = (side - shape.width) / 2;
  const top = (side - shape.height) / 2;
  return (
    <div style={{position: 'relative', width: side, height: side, overflow: 'hidden'}}>
      <img
        alt=""
        src={address}
        onLoad={({currentTarget: {naturalWidth: width, naturalHeight: height}}) => {
          const scale = side / Math.min(width, height);
          setShape({width: width * scale, height: height * scale});
        }}
        style={{position: 'absolute', left, top, ...shape, maxWidth: 'none'}}
      />
    </div>
  );
}
