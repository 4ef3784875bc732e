/** Parts of a rate such as "8.5", whose tenth is written smaller. */
export function discountText(discount: string | number) {
  const [whole, , tenth] = String(discount)
  return { whole, tenth: tenth ? `.${tenth}` : '' }
}
