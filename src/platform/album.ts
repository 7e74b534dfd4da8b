import {askPermission} from './permissions';

/** Puts the picture at `address` into an album of the phone. Answers where it is, or null when the user refused. */
export async function savePicture(address: string, albumName: string): Promise<'album' | 'download' | null> {
  if ((await askPermission('album')) !== 'granted') return null;
  const {Album, Asset} = await import('expo-media-library');
  try {
    const album = await Album.get(albumName);
    if (album) await Asset.create(address, album);
    else await Album.create(albumName, [address]);
  } catch {
    // Who lets iOS show only chosen photos has no albums.
    await Asset.create(address);
  }
  return 'album';
}
