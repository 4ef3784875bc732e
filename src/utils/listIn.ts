/** The list in a JSON text; empty when there is none, as in a link that was cut off. */
export function listIn<Item>(text = ''): Item[] {
  try {
    const list: unknown = JSON.parse(text)
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}
