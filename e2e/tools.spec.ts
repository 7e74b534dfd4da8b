import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';
import {Runner} from './runner';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const field = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});

async function openTools(page: Page) {
  await openApp(page);
  await page.getByRole('tab', {name: '工具'}).click();
}

test('a star and a folder stay as they were left', async ({page}) => {
  await openTools(page);
  await page.getByRole('checkbox', {name: '标星 预测成绩之12 MAF大法'}).click();
  await button(page, '马拉松配速表').click();
  await button(page, '跑道').click();
  await expect(button(page, '跑道长度')).toBeVisible();

  await page.reload();
  await page.getByRole('tab', {name: '工具'}).click();
  await expect(button(page, '跑道长度')).toBeVisible();
  await expect(button(page, '定制马拉松配速表')).toBeHidden();
  await page.getByRole('radio', {name: '标星工具'}).click();
  await expect(button(page, '预测成绩之12 MAF大法')).toBeVisible();
  await expect(button(page, '定制马拉松配速表')).toBeVisible();
  await expect(button(page, '跑道长度')).toBeHidden();
});

test('the countdown day that was chosen comes first, over the tools', async ({page}) => {
  await openApp(page);
  await fillStore(page, {
    STORAGE_KEY_CONFIG_SPEED_1: {firtTimeOpen: false, daysMatter: '1'},
    STORAGE_KEY_DAY_MATTER_1: [
      {name: '半程马拉松', date: '2098-10-01'},
      {name: '全程马拉松', date: '2098-11-01', isDefault: true},
    ],
  });
  await page.reload();
  await expect(page.getByText('全程马拉松').first()).toBeVisible();
  await button(page, '返回').click();
  await expect(page.getByRole('tab', {name: '工具', selected: true})).toBeVisible();
});

test('a time typed in one predictor stands in the others, and the summary follows', async ({page}) => {
  await openTools(page);
  await button(page, '预测成绩汇总').click();
  await button(page, '耐力系数公式').click();
  await page.getByRole('radio', {name: '10km'}).click();
  await field(page, '成绩 分').fill('45');
  await button(page, '计算').click();
  await expect(page.getByText('3:31:30 〜 3:38:15')).toBeVisible();
  await button(page, '返回').click();
  await expect(button(page, '耐力系数公式')).toContainText('3:31:30');

  await button(page, '跑力公式').click();
  await page.getByRole('radio', {name: '10k', exact: true}).click();
  await expect(field(page, '成绩 分')).toHaveValue('45');
  await button(page, '返回').click();
  await expect(button(page, '跑力公式')).toContainText('3:27:15');
  await expect(page.getByText('平均成绩').locator('..')).toContainText('3:29:23');

  await button(page, '跑力公式').click();
  await page.getByRole('radio', {name: '10k', exact: true}).click();
  await button(page, '清空').click();
  await button(page, '返回').click();
  await expect(page.getByText('平均成绩').locator('..')).toContainText('3:31:30');
});

test('with a field in focus the first touch calculates, once', async ({page}) => {
  await openTools(page);
  await button(page, '预测成绩之13 Vo2max').click();
  await field(page, 'VO2Max ml/kg/min').fill('100');
  await button(page, '计算').click();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toContainText('输入错误');
  await button(page, '确定').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await field(page, 'VO2Max ml/kg/min').fill('50');
  await button(page, '计算').tap();
  await expect(page.getByText('3:10:40')).toBeVisible();
  await field(page, 'VO2Max ml/kg/min').fill('100');
  await button(page, '清空').click();
  await expect(field(page, 'VO2Max ml/kg/min')).toHaveValue('');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('without a distance a typed time waits for the one that is chosen next', async ({page}) => {
  await openTools(page);
  await button(page, '成绩等级').click();
  await button(page, '🏃 中国田协大众选手等级').click();
  await button(page, '清空').click();
  await expect(page.getByRole('radio', {name: '全马'})).not.toBeChecked();
  await field(page, '成绩 分').fill('40');
  await page.getByRole('radio', {name: '10公里'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('40');
  await page.getByRole('radio', {name: '5公里'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('');
  await page.getByRole('radio', {name: '10公里'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('40');
});

test('a typed time with hours is none over a distance without them', async ({page}) => {
  await openTools(page);
  await button(page, '成绩等级').click();
  await button(page, '🏃 中国田协大众选手等级').click();
  await page.getByRole('radio', {name: '5公里'}).click();
  await field(page, '成绩 分').fill('19');
  await button(page, '计算').click();
  await button(page, '清空').click();
  await field(page, '成绩 小时').fill('1');
  await field(page, '成绩 分').fill('17');
  await page.getByRole('radio', {name: '5公里'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('19');
  await expect(page.getByText('一级').first()).toHaveCSS('font-weight', '700');
});

test('over an hour for 5 km comes back as what it was', async ({page}) => {
  await openTools(page);
  await button(page, '成绩等级').click();
  await button(page, '🏃 中国田径运动员技术等级').click();
  await page.getByRole('radio', {name: '5km'}).click();
  await field(page, '成绩 小时').fill('1');
  await field(page, '成绩 分').fill('5');
  await page.getByRole('radio', {name: 'Full'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('');
  await page.getByRole('radio', {name: '5km'}).click();
  await expect(field(page, '成绩 分')).toHaveValue('65');
});

test('a time in a field that keeps the focus is kept before another distance is chosen', async ({page}) => {
  await openTools(page);
  await button(page, '预测成绩之8 耐力系数公式').click();
  await field(page, '成绩 小时').fill('1');
  await field(page, '成绩 分').fill('30');
  await field(page, '成绩 秒').fill('45');
  // On phones a touch leaves the focus where it is.
  await page.getByRole('radio', {name: '10km'}).dispatchEvent('click');
  await expect(field(page, '成绩 秒')).toHaveValue('');
  await page.getByRole('radio', {name: 'Half'}).dispatchEvent('click');
  await expect(field(page, '成绩 秒')).toHaveValue('45');
});

test('what was typed last stays also when the screen is left by the back key', async ({page}) => {
  await openTools(page);
  await button(page, '预测成绩汇总').click();
  await button(page, '5K公式').click();
  await field(page, '5K成绩 分').fill('20');
  await page.keyboard.press('Escape');
  await expect(button(page, '5K公式')).toContainText('3:09:53');
  await page.keyboard.press('Escape');

  await button(page, '按「完赛时间」生成配速表').click();
  await field(page, '全程完赛时间').fill('345');
  await page.keyboard.press('Escape');
  await button(page, '按「完赛时间」生成配速表').click();
  await expect(field(page, '全程完赛时间')).toHaveValue('3:45');

  await field(page, '全程完赛时间').fill('5');
  // On phones a touch leaves the focus where it is.
  await button(page, '330').dispatchEvent('click');
  await page.keyboard.press('Escape');
  await button(page, '按「完赛时间」生成配速表').click();
  await expect(field(page, '全程完赛时间')).toHaveValue('3:30');
});

test('what is typed takes the place of a number, and a second touch corrects a digit', async ({page}) => {
  await openTools(page);
  await button(page, '预测成绩之6 任意距离公式').click();
  const minutes = field(page, '成绩 分');
  await minutes.fill('0');
  await field(page, '成绩 秒').tap();
  await minutes.tap();
  await expect(minutes).toHaveJSProperty('selectionStart', 0);
  await page.keyboard.type('45');
  await expect(minutes).toHaveValue('45');

  await field(page, '成绩 秒').tap();
  await minutes.tap();
  await expect(minutes).toHaveJSProperty('selectionStart', 0);
  const {width, height} = (await minutes.boundingBox()) ?? {width: 0, height: 0};
  await minutes.tap({position: {x: width - 4, y: height / 2}});
  await expect(minutes).toHaveJSProperty('selectionStart', 2);
  await page.keyboard.press('Backspace');
  await page.keyboard.type('7');
  await expect(minutes).toHaveValue('47');
});

test('two pages of one question share their runners', async ({page}) => {
  await openTools(page);
  await button(page, '套圈 & 追击').click();
  await button(page, '追击问题之1 多远追上').click();
  await field(page, '第二人').fill('');
  await field(page, '先跑的配速 分').fill('6');
  await expect(field(page, '第二人')).toHaveValue('小华');
  await field(page, '第二人').fill('小李');
  await field(page, '晚跑的时间 分').fill('5');
  await field(page, '配速 分').fill('5');
  await button(page, '计算').click();
  await expect(page.getByText('5000米时，小李可追上小明')).toBeVisible();
  await page.getByRole('tab', {name: '已知完赛时间'}).click();
  await expect(field(page, '第二人')).toHaveValue('小李');
  await field(page, '先跑，完赛净成绩 时').fill('3');
  await field(page, '完赛净成绩 时').fill('4');
  await button(page, '计算').click();
  await expect(page.getByRole('alert')).toHaveText('追不上');
  await expect(page.getByRole('alert')).toHaveCount(0);

  await page.getByRole('radio', {name: '10km'}).click();
  await button(page, '清空').click();
  await expect(page.getByRole('radio', {name: '全马'})).toBeChecked();
  await page.getByRole('tab', {name: '已知配速'}).click();
  await expect(field(page, '先跑的配速 分')).toHaveValue('');
});

test('a pace band with a slow start becomes a workout and runs', async ({page}) => {
  const runner = await Runner.with(page);
  await openTools(page);
  await button(page, '定制马拉松配速表').click();
  await field(page, '完赛时间').fill('330');
  await field(page, '慢起跑公里数').fill('3');
  await expect(field(page, '完赛时间')).toHaveValue('3:30');
  await field(page, '慢起跑秒数').fill('999');
  await field(page, '特定公里').fill('10，20');
  await expect(field(page, '特定公里')).toHaveValue('10,20');
  await field(page, '特定地点秒数').fill('999');
  await field(page, '补给间隔').fill('1');
  await field(page, '补给秒数').fill('300');
  await button(page, '生成配速表').click();
  await expect(page.getByRole('dialog')).toContainText('超出了本公式的计算范围');
  await button(page, '确定').click();

  await field(page, '补给秒数').fill('');
  await field(page, '特定地点秒数').fill('');
  await field(page, '慢起跑秒数').fill('15');
  await button(page, '生成配速表').click();
  await expect(page.getByText('刚起跑的前3km，每公里配速慢15秒')).toBeVisible();
  await button(page, '去跑步').click();
  await expect(page.getByText('共43组')).toBeVisible();
  await button(page, '  跑步').click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.run(10);
  await expect(page.getByText('当前组: 1-1/1 1000@5:13')).toBeVisible();
  await expect(page.getByText('1 / 43')).toBeVisible();
});

test('a finished run leads to its pace over a marathon', async ({page}) => {
  const start = new Date(2026, 6, 20, 18, 30).getTime();
  await openApp(page);
  await fillStore(page, {
    [start]: {
      kbn: 'time',
      ver: 4,
      date: '2026-07-20',
      startTimeMilliSecond: start,
      name: '晨跑',
      totalSecond: 3000,
      totalTime: '50:00',
      totalDistance: '10.0',
      distance: 10_000,
      averagePace: '5:00',
      resultList: [{realDistance: 10_000, realRunSecond: 3000, realRestSecond: 0}],
    },
  });
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: '晨跑 10.0公里'}).click();
  await button(page, '同配速计算').click();
  await expect(field(page, '距离 米')).toHaveValue('10000');
  await expect(field(page, '时间 分')).toHaveValue('50');
  await expect(page.getByText('3:30:59')).toBeVisible();
});
