import {expect, test} from 'vitest';
import {offeredTools} from './toolList';

test('a folder appears with the first screen in it; a name can open two screens', () => {
  expect(offeredTools(() => false)).toEqual([]);
  const withScreen = offeredTools(name => name === 'Minute12');
  expect(withScreen.map(({categoryName, itemList}) => [categoryName, itemList])).toEqual([
    [
      '最大摄氧量',
      [{name: 'Minute12', component: 'Minute12', star: false, description: '最大摄氧量与12分钟跑'}],
    ],
  ]);
});
