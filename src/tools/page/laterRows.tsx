import {loadLater} from '@/ui/loadLater';

/** Rows of a form for screens of their own. */
export const Rows = loadLater(
  async () => (await import('./drawn')).Rows,
  () => null,
);
