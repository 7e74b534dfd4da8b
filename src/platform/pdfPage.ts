/** What is printed must fit into this, in points. */
export const PAGE = {width: 1056, height: 1200};
export const MARGIN = 24;
