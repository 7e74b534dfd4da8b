import type {Shoe} from '@/types/run';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    Shoe_List: Partial<ToolPageParams> | undefined;
    /** The callback hears of the new pair once it is stored. */
    Shoe_Add: {callbackAdd?: (id: Shoe['id'], name: string) => void} | undefined;
    Shoe_Detail: {data: Shoe; canEdit?: boolean};
  }
}

const Shoe_List = lazyScreen(async () => (await import('./Shoe_List')).Shoe_List);
const Shoe_Add = lazyScreen(async () => (await import('./Shoe_Add')).Shoe_Add);
const Shoe_Detail = lazyScreen(async () => (await import('./Shoe_Detail')).Shoe_Detail);

export const shoeScreens = (
  <>
    <Stack.Screen name="Shoe_List" component={Shoe_List} />
    <Stack.Screen name="Shoe_Add" component={Shoe_Add} />
    <Stack.Screen name="Shoe_Detail" component={Shoe_Detail} />
  </>
);
