import {expect, test} from 'vitest';
import {codeRows, supportersText} from './codes';

const links = {
  appStore: 'https://store.invalid/1',
  website: 'https://stridon.invalid/',
  netdisk: 'https://disk.invalid/?pwd=ab12',
  wechat: 'https://official.invalid/a',
  alipay: 'https://pay.invalid/b',
};
const titles = (...list: Parameters<typeof codeRows>) => codeRows(...list).map(({title}) => title);

test('codes without a link are left out, and iPhones show what their store allows', () => {
  expect(titles(links, {isIOS: false})).toHaveLength(5);
  expect(codeRows(links, {isIOS: false})[1]).toMatchObject({url: 'https://stridon.invalid/file/Stridon.apk'});
  expect(titles({...links, website: '', netdisk: ''}, {isIOS: false})).toEqual([
    'iOS版下载',
    '微信公众号',
    '支付宝打赏',
  ]);
  expect(titles(links, {isIOS: true})).toEqual(['iOS版下载']);
  expect(titles(links, {isIOS: true, canPay: true})).toEqual(['iOS版下载', '支付宝打赏']);
});

test('supporters stand under their years, the newest of all first', () => {
  const list = '2025 小明 阿红; 2024 老王';
  expect(supportersText('', list)).toBe('\n----2025----\n小明  阿红\n\n----2024----\n老王');
  expect(supportersText('新朋友', list)).toMatch(/^新朋友 {2}\n----2025----\n/);
  expect(supportersText(undefined, '')).toBe('');
});
