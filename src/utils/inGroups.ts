/** The same in groups of so many, the last one smaller where they don't come out even. */
export const inGroups = <Item>(list: Item[], size: number) =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, group) => list.slice(group * size, (group + 1) * size))
