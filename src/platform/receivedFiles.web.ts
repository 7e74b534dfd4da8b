import type {ReceivedFile} from './receivedFiles';

export type {ReceivedFile};

/** The browser keeps them at hand for the page, so that they can be read when there is no room for copies. */
export const takeIn = (files: Iterable<File>): ReceivedFile[] =>
  Array.from(files, file => ({path: URL.createObjectURL(file), name: file.name}));

/** Files dropped on the window, those of one drop together. */
export function onReceivedFiles(receive: (files: ReceivedFile[]) => void): () => void {
  // Without this the browser leaves the app to show the file.
  const allow = (event: DragEvent) => event.preventDefault();
  const drop = (event: DragEvent) => {
    event.preventDefault();
    receive(takeIn(event.dataTransfer?.files ?? []));
  };
  window.addEventListener('dragover', allow);
  window.addEventListener('drop', drop);
  return () => {
    window.removeEventListener('dragover', allow);
    window.removeEventListener('drop', drop);
  };
}
