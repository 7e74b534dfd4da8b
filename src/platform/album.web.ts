/** A browser has no album: the picture is downloaded. */
export async function savePicture(address: string, albumName: string): Promise<'album' | 'download' | null> {
  const link = document.createElement('a');
  link.href = address;
  link.download = `${albumName}_${Date.now()}.jpg`;
  link.click();
  return 'download';
}
