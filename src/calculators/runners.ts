import type {Field, Texts} from '@/tools/page/calculator';

/** What the lapping and the catching-up calculators have in common: two runners with names. */

export const NAMES = {name1: '小明', name2: '小华'};

export const nameField = (field: keyof typeof NAMES): Field => ({
  field,
  digits: 10,
  takes: 'text',
  label: field === 'name1' ? '第一人' : '第二人',
  otherwise: NAMES[field],
});

export const haveNames = ({name1, name2}: Texts) => Boolean(name1 && name2);

/** Two runners of one name get numbers. */
export const tellApart = ({name1, name2}: Texts): Texts =>
  name1 === name2 ? {name1: `${name1}1`, name2: `${name2}2`} : {name1, name2};

export const CANT_CATCH = '    追不上    ';

/** In a sentence what isn't known yet stands as a question mark. */
export const known = (text: string | undefined) => text || '?';

/** "5:30" as a sentence has it in front of "秒": 5分30. */
export function inWords(time: string | undefined) {
  const [seconds, minutes, hours] = known(time).split(':').reverse();
  return [hours && `${hours}小时`, minutes && `${minutes}分`, seconds].filter(Boolean).join('');
}
