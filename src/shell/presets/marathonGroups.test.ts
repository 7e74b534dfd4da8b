import {expect, test} from 'vitest';
import {DEFAULT_paceDataMarathon, defaultMyPaceData} from './marathonGroups';

const [, ...groups] = DEFAULT_paceDataMarathon;
const seconds = (time = '') => time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0);

test('there is a group every 5 minutes, and every time and pace slows down from one to the next', () => {
  expect(
    groups
      .map(group => group.name)
      .filter((_, index) => index % 6 === 0)
      .join(),
  ).toBe('230,300,330,400,430,500,530,600');
  for (let index = 1; index < groups.length; index++) {
    const [faster, slower] = [groups[index - 1], groups[index]].map(({half, tenK, fiveK, threeK, pace}) =>
      [half, tenK, fiveK, threeK, ...Object.values({...pace, name: '0:00'})].map(seconds),
    );
    expect(slower).toHaveLength(17);
    slower.forEach((value, column) => {
      if (value) expect(value, `column ${column} of ${groups[index].name}`).toBeGreaterThan(faster[column]);
    });
  }
});

test('groups have their own colour in the editor and for events', () => {
  const colors = ['300', '305', '345', '350', '400', '405', '435'].map(name => {
    const group = groups.find(row => row.name === name);
    return `${name} ${group?.zizColor} ${group?.vipColor} ${group?.fontColor}`;
  });
  expect(colors).toEqual([
    '300 #FFD700 #FFD700 black',
    '305 #4A4A4A #4A4A4A white',
    '345 #63B8FF #63B8FF white',
    '350 #63B8FF #A2CD5A white',
    '400 #63B8FF #A2CD5A white',
    '405 #A2CD5A #CD4F39 white',
    '435 #CD4F39 #CD4F39 white',
  ]);
  expect(defaultMyPaceData).toMatchObject({name: '我', colorNameE: '255', marathon: '255', half: '1:23:41'});
});
