/** Fills two columns from the top: each row goes to the left unless the right one is shorter. */
export function placeInColumns<Row>(rows: Row[], heightOf: (row: Row) => number): [Row[], Row[]] {
  const columns: [Row[], Row[]] = [[], []]
  const heights: [number, number] = [0, 0]
  for (const row of rows) {
    const column = heights[0] <= heights[1] ? 0 : 1
    columns[column].push(row)
    heights[column] += heightOf(row)
  }
  return columns
}
