import {Image} from 'react-native';

export type PhotoProps = {address: string; side: number};

/** A photo that fills a square, whatever its own shape. */
export const Photo = ({address, side}: PhotoProps) => (
  <Image source={{uri: address}} resizeMode="cover" style={{width: side, height: side}} />
);
