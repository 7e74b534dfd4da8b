import {type ReceivedFile, takeIn} from './receivedFiles.web';

export function pickFiles(): Promise<ReceivedFile[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = true;
  return new Promise((resolve, reject) => {
    input.oncancel = () => resolve([]);
    input.onchange = () => takeIn(Array.from(input.files ?? [])).then(resolve, reject);
    input.click();
  });
}
