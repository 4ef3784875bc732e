/** The record in a JSON text; without fields when there is none, as in a link that was cut off. */
export function recordIn<Found extends object>(text = ''): Partial<Found> {
  try {
    const found: unknown = JSON.parse(text)
    return found && typeof found === 'object' ? found : {}
  } catch {
    return {}
  }
}
