import {type ReceivedFile, takeIn} from './receivedFiles.web';

export function pickFiles(): Promise<ReceivedFile[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = true;
  return new Promise(resolve => {
    input.oncancel = () => resolve([]);
    input.onchange = () => resolve(takeIn(input.files ?? []));
    input.click();
  });
}
