import {askPermission} from './permissions';
import {isIOS} from './system';

/** Puts the picture at `address` into an album of the phone. Answers where it is, or null when the user refused. */
export async function savePicture(address: string, albumName: string): Promise<'album' | 'download' | null> {
  if ((await askPermission('album')) !== 'granted') return null;
  const {Album, Asset} = await import('expo-media-library');
  // For an album of its own, iOS would have to let the app see all photos.
  const album = isIOS ? undefined : await Album.get(albumName);
  if (album === null) await Album.create(albumName, [address]);
  else await Asset.create(address, album);
  return 'album';
}
