// biome-ignore format: rows of eight
export const PALETTE = [
  '#ff0000', '#ffa500', '#ffff00', '#008000', '#1e90ff', '#0000ff', '#000000', '#FFFFFF',
  '#B2DFEE', '#C67171', '#FFD700', '#FF8C69', '#FFE7BA', '#CD919E', '#BC8F8F', '#8B7D7B',
  '#8968CD', '#458B74', '#7D9EC0', '#8B2323', '#C7C7C7', '#9BCD9B', '#483D8B', '#D1EEEE',
] as const;
