import type {Picture} from '../picture';

const tab = {screen: 'MainTab', params: {screen: '统计'}} as const;
const turnTo = (mode: string): Pick<Picture, 'act'> => ({
  act: page => page.getByRole('radio', {name: mode, exact: true}).click(),
});

export const pictures: Picture[] = [
  {...tab, name: '统计 月'},
  {...tab, name: '统计 日', ...turnTo('日')},
  {...tab, name: '统计 年', ...turnTo('年')},
  {...tab, name: '统计 ALL', ...turnTo('ALL')},
  {...tab, name: '统计 没有数据', isNew: true},
];
