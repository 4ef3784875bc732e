const common = new Set(['store_id', '_platform', '_version', 'access_token'])

/** The fields of a query or form as the app sent them. A missing field reads as empty. */
export class Fields {
  constructor(private readonly entries: URLSearchParams) {}

  has(name: string) {
    return this.entries.has(name)
  }

  text(name: string) {
    return (this.entries.get(name) ?? '').trim()
  }

  number(name: string, fallback = 0) {
    const text = this.text(name)
    const value = Number(text)
    return text && Number.isFinite(value) ? value : fallback
  }

  /**
   * A list or record inside a field, sent as JSON text or as `name[0]=…&name[key]=…`.
   * Anything that is not of the fallback's kind reads as the fallback.
   */
  json<T extends object>(name: string, fallback: T): T {
    const sent = this.entries.has(name) ? parse(this.text(name)) : this.bracketed(name)
    const fits = sent !== null && typeof sent === 'object' && Array.isArray(sent) === Array.isArray(fallback)
    return fits ? (sent as T) : fallback
  }

  /** Every field but those that each request carries. */
  all(): Record<string, string> {
    return Object.fromEntries([...this.entries].filter(([name]) => !common.has(name)))
  }

  private bracketed(name: string): unknown {
    const inner = [...this.entries]
      .filter(([key]) => key.startsWith(`${name}[`) && key.endsWith(']'))
      .map(([key, value]) => [key.slice(name.length + 1, -1), value])
    if (!inner.length) return undefined
    return inner.every(([key]) => /^\d*$/.test(key)) ? inner.map(([, value]) => value) : Object.fromEntries(inner)
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
