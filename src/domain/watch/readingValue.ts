/** Some readings come as a record that has them under a name, such as `{ hrv: 40 }`. */
export const fieldOf = (value: unknown, name: string) =>
  value && typeof value === 'object' ? (value as Record<string, unknown>)[name] : value
