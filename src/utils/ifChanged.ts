/** Fills a form with each new record. After another login the same one comes once more, and what has been typed stands. */
export function ifChanged<Told>(fill: (record: Told) => void) {
  let last: string | undefined
  return (record: Told) => {
    const text = JSON.stringify(record)
    if (text !== last) fill(record)
    last = text
  }
}
