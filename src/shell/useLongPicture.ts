import {useRef, useState} from 'react';
import type {View} from 'react-native';
import {savePicture} from '@/platform/album';
import {captureView, type PictureFormat} from '@/platform/capture';
import {showMessage} from '@/platform/message';
import {sleep} from './CommonUtil';

/** Milliseconds until the screen is drawn without its marks and buttons. */
const DRAWING = 500;

const SAVED = {
  album: '\n已保存到相册！\n',
  download: '\n图片已下载\n',
  refused: '图片没有保存。\n\n请在系统设置里允许 Stridon 添加照片。',
};

/** What draws itself anew for a picture, such as a map, which no picture of its screen holds. */
export type PictureParts = Set<() => Promise<void>>;

/**
 * Saves a picture of all that the view with the ref `area` holds, however long it is; give that view a background.
 * While `isPhotoing`, marks and buttons are left out.
 */
export function useLongPicture(format?: PictureFormat) {
  const area = useRef<View>(null);
  const [isPhotoing, setIsPhotoing] = useState(false);
  const isTaking = useRef(false);
  const [pictureParts] = useState<PictureParts>(() => new Set());

  async function takeScreenShot() {
    // A second tap would save a second picture.
    if (isTaking.current) return;
    isTaking.current = true;
    setIsPhotoing(true);
    try {
      await sleep(DRAWING);
      await Promise.all([...pictureParts].map(draw => draw()));
      if (!area.current) return;
      const picture = await captureView(area.current, format);
      setIsPhotoing(false);
      const place = await savePicture(picture, 'MyAlbum');
      showMessage(SAVED[place ?? 'refused']);
    } catch (error) {
      showMessage(`图片保存失败！\n${error}`);
    } finally {
      isTaking.current = false;
      setIsPhotoing(false);
    }
  }
  return {area, isPhotoing, pictureParts, takeScreenShot};
}
