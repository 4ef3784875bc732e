/** Of a user's records one at most is the default. */
export function makeDefault<Row extends { id: number | string; is_default?: number }>(rows: Row[], id: Row['id']) {
  for (const row of rows) row.is_default = row.id === id ? 1 : 0
}
