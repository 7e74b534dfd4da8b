import {GetToolListJson, SetToolList} from '@/shell/LocalStore';
import {storedList} from '@/shell/storedList';
import type {ToolCategory, ToolEntry, ToolStar} from '@/types/tools';
import {toolList} from './toolList';

type StoredLayout = readonly ToolCategory[] | readonly ToolStar[];

const isOld = (stored: StoredLayout): stored is readonly ToolStar[] => !stored[0]?.categoryName;

const starOf = (entry: ToolEntry, stored: readonly Pick<ToolEntry, 'name' | 'star'>[]): ToolEntry => ({
  ...entry,
  star: stored.find(({name}) => name === entry.name)?.star ?? entry.star,
});

/** The tools of this version with the stars and the open folders of the user. Older layouts know only stars. */
export const mergeLayout = (stored: StoredLayout): ToolCategory[] =>
  toolList.map(folder => {
    if (isOld(stored)) return {...folder, itemList: folder.itemList.map(entry => starOf(entry, stored))};
    const kept = stored.find(({categoryName}) => categoryName === folder.categoryName);
    if (!kept) return folder;
    return {...folder, open: kept.open, itemList: folder.itemList.map(entry => starOf(entry, kept.itemList))};
  });

/** How the user has arranged the tools. */
export const toolLayout = storedList<ToolCategory>({
  read: async () => {
    const stored = (await GetToolListJson()).toolList ?? [];
    if (stored.length === 0) await SetToolList(toolList);
    return mergeLayout(stored);
  },
  store: SetToolList,
});

const changeFolder = (categoryName: string, edit: (folder: ToolCategory) => Partial<ToolCategory>) =>
  toolLayout.change(known => {
    // Nothing is known of a damaged layout.
    const folders = known.length > 0 ? known : toolList;
    return folders.map(folder =>
      folder.categoryName === categoryName ? {...folder, ...edit(folder)} : folder,
    );
  });

export const flipFolder = (categoryName: string) => changeFolder(categoryName, ({open}) => ({open: !open}));

/** A tool in two folders has a star in each. */
export const flipStar = (categoryName: string, name: string) =>
  changeFolder(categoryName, ({itemList}) => ({
    itemList: itemList.map(entry => (entry.name === name ? {...entry, star: !entry.star} : entry)),
  }));
