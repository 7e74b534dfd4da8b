import type {View} from 'react-native';
import {cacheFolder, writeBytes} from './files';

export type PictureFormat = 'jpg' | 'png';

export async function captureView(view: View, format: PictureFormat = 'jpg'): Promise<string> {
  const {captureRef} = await import('./captureTools');
  return captureRef(view, {format, quality: 1, result: 'data-uri'});
}

/** A screen in the browser may have few pixels: the picture gets `side` of them a side. */
export async function capturePhoto(view: View, side: number): Promise<string> {
  const {html2canvas} = await import('./captureTools');
  const element = view as unknown as HTMLElement;
  const canvas = await html2canvas(element, {scale: side / element.clientWidth, logging: false});
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 1));
  if (!picture) throw new Error('The browser made no picture.');
  const path = `${cacheFolder}/stridon.jpg`;
  await writeBytes(path, new Uint8Array(await picture.arrayBuffer()));
  return path;
}
