/** More faces than this do not stand in one row. */
const ROW = 6

export const canUnfold = (partake_man: number) => partake_man > ROW

/** How many free places a team's row shows, which is shorter for a large team until it is unfolded. */
export function surplusOf(partake_man: number, members: number, unfold = false) {
  const places = canUnfold(partake_man) && !unfold ? ROW - 1 : partake_man
  return Math.max(0, places - members)
}
