/** Parts of a rate such as "8.5", whose tenth is written smaller. The server may leave it out. */
export function discountText(discount: string | number | null | undefined) {
  const [whole, , tenth] = String(discount ?? '')
  return { whole, tenth: tenth ? `.${tenth}` : '' }
}
