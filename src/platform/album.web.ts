/** A browser has no album: the picture is downloaded. */
export async function savePicture(address: string, albumName: string): Promise<'album' | 'download' | null> {
  const isPng = address.startsWith('data:image/png');
  const link = document.createElement('a');
  link.href = address;
  link.download = `${albumName}_${Date.now()}.${isPng ? 'png' : 'jpg'}`;
  link.click();
  return 'download';
}
