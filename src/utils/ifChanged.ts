/**
 * Fills a form whose fields belong together, such as a company and its tax number, with each new record; `createFilling` is
 * for all others. After another login the same record comes once more, and what has been typed stands.
 */
export function ifChanged<Told>(fill: (record: Told) => void) {
  let last: string | undefined
  return (record: Told) => {
    const text = JSON.stringify(record)
    if (text !== last) fill(record)
    last = text
  }
}
