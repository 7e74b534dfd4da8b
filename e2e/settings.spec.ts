import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';
import {Runner} from './runner';

declare global {
  interface Window {
    /** What the app has said. */
    said: string[];
  }
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true});
const toggle = (page: Page, name: string) => page.getByRole('switch', {name, exact: true});
const list = (page: Page, name: string) => page.getByRole('combobox', {name, exact: true});

async function pick(page: Page, name: string, item: string) {
  await list(page, name).click();
  await page.getByRole('option', {name: item, exact: true}).click();
}

async function openSettings(page: Page) {
  await page.getByRole('tab', {name: '信息'}).click();
  await button(page, '一般设置').click();
}

/** Five times a fast and a slow lap. */
const startTimeMilliSecond = new Date(2026, 6, 20, 18, 30).getTime();
const fartlek = {
  kbn: 'time',
  ver: 4,
  date: '2026-07-20',
  startTimeMilliSecond,
  name: '操场',
  gpsMode: true,
  totalSecond: 1000,
  totalTime: '16:40',
  totalDistance: '4.0',
  averagePace: '4:10',
  resultList: Array.from({length: 10}, (_, place) => ({
    realDistanceGPS: 400,
    realRunSecond: place % 2 === 0 ? 80 : 120,
    realRestSecond: 0,
  })),
};

test('a setting of each section is at work at once, and still there after a restart', async ({page}) => {
  const runner = await Runner.with(page);
  await page.addInitScript(() => {
    window.said = [];
    const speak = speechSynthesis.speak.bind(speechSynthesis);
    speechSynthesis.speak = utterance => {
      window.said.push(utterance.text);
      speak(utterance);
    };
  });
  await openApp(page);
  await fillStore(page, {[startTimeMilliSecond]: fartlek});
  await page.reload();

  await openSettings(page);
  await toggle(page, '语音提示').click();
  await toggle(page, '显示200m的计划时间').click();
  await pick(page, '跑步倒计时', '0 秒');
  await toggle(page, '显示下一组训练计划').click();
  await pick(page, '自动计圈距离', '100 米');
  await toggle(page, '跑步结束时，压缩GPS轨迹，减少存储空间').click();
  await page.getByRole('checkbox', {name: '距离', exact: true}).click();
  await pick(page, '每周的第一天', '星期日');
  await pick(page, '基础字体大小', '12');
  await page.getByRole('textbox', {name: '矫正分段距离'}).fill('1230');
  await button(page, '返回').click();

  // The tab behind has the new size already.
  await expect(page.getByText('一般设置', {exact: true})).toHaveCSS('font-size', '15px');
  await page.getByRole('tab', {name: '数据'}).click();
  await button(page, '云端备份').click();
  await button(page, '选择日期').first().click();
  await expect(page.getByText(/^[一二三四五六日]$/).first()).toHaveText('日');
  await button(page, '关闭').last().click();
  await button(page, '关闭').click();
  await page.getByRole('button', {name: /^操场/}).click();
  // The button names what the chart doesn't show.
  await expect(button(page, '分段')).toBeVisible();
  await button(page, /法特/).click();
  await button(page, '设置').click();
  await pick(page, '法特莱克组数', '6 组');
  const difference = page.getByRole('textbox', {name: '配速差'});
  await difference.fill('4');
  await difference.blur();
  await expect(page.getByRole('dialog')).toContainText('请输入5以上的数字');
  await button(page, '确定').click();
  await expect(difference).toHaveValue('10');
  await button(page, '保存&返回').click();
  await expect(button(page, '编辑')).toBeVisible();
  await expect(button(page, /法特/)).toHaveCount(0);
  await button(page, '返回').click();

  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '跑步 - 自由设定配速').click();
  await expect(page.getByText('200m', {exact: true})).toBeVisible();
  await page.getByRole('textbox', {name: '配速', exact: true}).fill('400');
  await button(page, '  跑步').click();
  await button(page, '关闭').click();
  await expect(page.getByText(/下一组/)).toHaveCount(0);
  await button(page, '返回').click();
  await button(page, '返回').click();

  await button(page, '跑步 - 无配速计划').click();
  await button(page, '跑步').click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.hold('长按解锁');
  await runner.run(30);
  await expect(button(page, '当前第 2 个分段')).toBeVisible();
  expect(await page.evaluate(() => window.said)).toEqual([]);

  await button(page, '设置').click();
  await toggle(page, 'GPS自动计圈后休息').click();
  await button(page, '关闭').click();
  await runner.run(30);
  await expect(page.getByText('休息时间')).toBeVisible();
  await runner.hold('长按结束');
  await button(page, '结束').click();
  await expect(button(page, '压缩路线')).toBeVisible();

  await page.reload();
  await openSettings(page);
  await expect(toggle(page, '语音提示')).not.toBeChecked();
  await expect(toggle(page, '显示200m的计划时间')).toBeChecked();
  await expect(list(page, '跑步倒计时')).toContainText('0 秒');
  await expect(toggle(page, '显示下一组训练计划')).not.toBeChecked();
  await expect(page.getByRole('textbox', {name: '矫正分段距离'})).toHaveValue('1230');
  await expect(toggle(page, 'GPS自动计圈后休息')).toBeChecked();
  await expect(toggle(page, '跑步结束时，压缩GPS轨迹，减少存储空间')).not.toBeChecked();
  await expect(page.getByRole('checkbox', {name: '距离', exact: true})).toBeChecked();
  await expect(list(page, '法特莱克组数')).toContainText('6 组');
  await expect(list(page, '每周的第一天')).toContainText('星期日');
  await expect(list(page, '基础字体大小')).toContainText('12');
});

test('the metronome is set from the list of pages, the settings and a run, and each way leads back', async ({
  page,
}) => {
  await Runner.with(page);
  await openApp(page);
  await openSettings(page);
  await toggle(page, '跑步中使用节拍器 (180)').click();
  await button(page, '设置节拍').click();
  await button(page, '试听').click();
  await pick(page, '固定步频', '190');
  await button(page, '固定步频加1').click();
  await expect(button(page, '暂停')).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, '节拍器 (191)').click();
  await page.getByRole('checkbox', {name: '渐快步频，每'}).click();
  await button(page, '返回').click();

  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '跑步 - 无配速计划').click();
  await button(page, '跑步').click();
  await button(page, '关闭').click();
  await button(page, '设置').click();
  await pick(page, '跑步倒计时', '0 秒');
  await button(page, '设置节拍').click();
  await expect(page.getByRole('checkbox', {name: '渐快步频，每'})).toBeChecked();
  await expect(button(page, '试听')).toHaveCount(0);
  await button(page, '返回').click();
  await button(page, '开始训练').click();
  await expect(button(page, '长按解锁')).toBeVisible();
});
