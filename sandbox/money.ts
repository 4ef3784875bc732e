/** The counter reckons in fen; the app is sent yuan as text. */
export const yuan = (fen: number) => (fen / 100).toFixed(2)
