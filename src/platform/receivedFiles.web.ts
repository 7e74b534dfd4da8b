import {cacheFolder, writeBytes} from './files';
import type {ReceivedFile} from './receivedFiles';

export type {ReceivedFile};

/** Files dropped on the window. */
export function onReceivedFile(receive: (file: ReceivedFile) => void): () => void {
  // Without this the browser leaves the app to show the file.
  const allow = (event: DragEvent) => event.preventDefault();
  const drop = async (event: DragEvent) => {
    event.preventDefault();
    for (const file of Array.from(event.dataTransfer?.files ?? [])) {
      const path = `${cacheFolder}/received/${Date.now()}/${file.name}`;
      await writeBytes(path, new Uint8Array(await file.arrayBuffer()));
      receive({path, name: file.name});
    }
  };
  window.addEventListener('dragover', allow);
  window.addEventListener('drop', drop);
  return () => {
    window.removeEventListener('dragover', allow);
    window.removeEventListener('drop', drop);
  };
}
