/** Without its percent escapes; a text that holds others stays as it is. */
export function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
