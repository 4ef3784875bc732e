const TEN_THOUSAND = 10_000

/** Large counts go out as people say them. */
export const countText = (count: number) =>
  count < TEN_THOUSAND ? count : `${(Math.floor(count / 1000) / 10).toFixed(1).replace('.0', '')}万`
