import {expect, test} from 'vitest';
import {exists, writeText} from '@/platform/files';
import {changeShoes, shoeList} from '@/records/runStore';
import {SHOE_IMAGE_DIR} from '@/shell/Constants';
import type {Shoe} from '@/types/run';
import {deleteShoe} from './shoeChanges';

test('a picture goes with the last pair that names it', async () => {
  const picture = `${SHOE_IMAGE_DIR}1.jpg`;
  await writeText(picture, 'red');
  const shoe = (id: number) =>
    ({id, name: `${id}`, meter: 0, second: 0, count: 0, imageName: '1.jpg'}) as Shoe;
  await changeShoes(() => [shoe(1), shoe(2)]);
  await deleteShoe(shoe(2), shoes => shoes);
  expect(await exists(picture)).toBe(true);
  await deleteShoe(shoe(1), shoes => shoes);
  expect(shoeList.rows()).toEqual([]);
  expect(await exists(picture)).toBe(false);
});
