import {useRef, useState} from 'react';
import type {View} from 'react-native';
import {savePicture} from '@/platform/album';
import {captureView} from '@/platform/capture';
import {showMessage} from '@/platform/message';
import {sleep} from '@/shell/CommonUtil';

/** Milliseconds until the screen is drawn without its marks and buttons. */
const DRAWING = 500;

/** Saves a picture of a whole result, however long it is. While `isPhotoing`, marks and buttons are left out. */
export function useLongPicture() {
  const area = useRef<View>(null);
  const [isPhotoing, setIsPhotoing] = useState(false);

  async function takeScreenShot() {
    setIsPhotoing(true);
    try {
      await sleep(DRAWING);
      if (!area.current) return;
      const picture = await captureView(area.current);
      setIsPhotoing(false);
      const place = await savePicture(picture, 'MyAlbum');
      if (place) showMessage(place === 'album' ? '\n已保存到相册！\n' : '\n图片已下载\n');
    } catch (error) {
      showMessage(`图片保存失败！\n${error}`);
    } finally {
      setIsPhotoing(false);
    }
  }
  return {area, isPhotoing, takeScreenShot};
}
