import {useState} from 'react';
import {type Filters, noFilters, tidyFilters} from './filters';

/** What was typed into the search, and the filters that the list goes by: a field counts when it is left. */
export function useSearch(shoeId = '') {
  const [search, setSearch] = useState(() => {
    const start = {...noFilters, shoeId};
    return {typed: start, filters: start};
  });
  return {
    ...search,
    type: (change: Partial<Filters>) =>
      setSearch(({typed, filters}) => ({typed: {...typed, ...change}, filters})),
    apply: (change?: Partial<Filters>) =>
      setSearch(({typed, filters}) => {
        const tidied = tidyFilters({...typed, ...change});
        return {typed: tidied, filters: isSame(tidied, filters) ? filters : tidied};
      }),
  };
}

export type Search = ReturnType<typeof useSearch>;

const isSame = (a: Filters, b: Filters) => JSON.stringify(a) === JSON.stringify(b);
