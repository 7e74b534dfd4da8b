import {cacheFolder, writeBytes} from './files';
import type {ReceivedFile} from './receivedFiles';

export type {ReceivedFile};

/** Copies what the browser hands over; two files may have the same name. */
export async function takeIn(files: File[]): Promise<ReceivedFile[]> {
  const taken: ReceivedFile[] = [];
  for (const [index, file] of files.entries()) {
    const path = `${cacheFolder}/received/${Date.now()}_${index}/${file.name}`;
    await writeBytes(path, new Uint8Array(await file.arrayBuffer()));
    taken.push({path, name: file.name});
  }
  return taken;
}

/** Files dropped on the window, those of one drop together. */
export function onReceivedFiles(receive: (files: ReceivedFile[]) => void): () => void {
  // Without this the browser leaves the app to show the file.
  const allow = (event: DragEvent) => event.preventDefault();
  const drop = async (event: DragEvent) => {
    event.preventDefault();
    receive(await takeIn(Array.from(event.dataTransfer?.files ?? [])));
  };
  window.addEventListener('dragover', allow);
  window.addEventListener('drop', drop);
  return () => {
    window.removeEventListener('dragover', allow);
    window.removeEventListener('drop', drop);
  };
}
