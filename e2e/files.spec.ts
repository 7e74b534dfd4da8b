import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';

/** Drops a file on the app, which is how a browser shares one. */
async function drop(page: Page, name: string, content: string) {
  const dataTransfer = await page.evaluateHandle(
    ([fileName, text]) => {
      const transfer = new DataTransfer();
      transfer.items.add(new File([text], fileName));
      return transfer;
    },
    [name, content],
  );
  await page.dispatchEvent('body', 'drop', {dataTransfer});
}

const point = (second: number) => {
  const time = new Date(Date.UTC(2026, 4, 1, 1, 0, second)).toISOString();
  return `<trkpt lat="${(31.2 + second * 0.00003).toFixed(6)}" lon="121.4"><time>${time}</time></trkpt>`;
};
const run = `<gpx version="1.1" creator="Watch"><metadata><name>滨江 &amp; 外滩</name></metadata><trk><trkseg>${Array.from({length: 600}, (_, second) => point(second)).join('')}</trkseg></trk></gpx>`;

test('a file dropped on the app becomes a run, once', async ({page}) => {
  await openApp(page);
  const message = page.getByRole('dialog', {name: 'Stridon'});

  await drop(page, 'run.gpx', run);
  await expect(message).toContainText('确定要导入2026-05-01?');
  await page.getByRole('button', {name: 'Yes，导入数据'}).click();
  await expect(message).toContainText('2026-05-01的跑步已导入');
  await page.getByRole('button', {name: '确定'}).click();
  await page.getByRole('tab', {name: '数据'}).click();
  await expect(page.getByRole('button', {name: /滨江 & 外滩/})).toContainText('2.0');

  // The same file under a name that says nothing.
  await drop(page, 'download', run);
  await page.getByRole('button', {name: 'Yes，导入数据'}).click();
  await expect(message).toContainText('2026-05-01已有跑步记录，导入失败');
  await page.getByRole('button', {name: '确定'}).click();

  await drop(page, 'run.gpx', run.slice(0, 2000));
  await expect(message).toContainText('格式错误，读取共享文件失败');
  await page.getByRole('button', {name: '确定'}).click();
  await expect(page.getByRole('button', {name: /滨江 & 外滩/})).toHaveCount(1);
});
