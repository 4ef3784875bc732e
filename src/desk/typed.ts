/** Takes what was typed into a field; where the field's limits forbid it, what holds stands there again. */
export function takeTyped({ target }: Event, holds: string | number | undefined, take: (text: string) => void) {
  const field = target as HTMLInputElement
  if (field.checkValidity()) take(field.value)
  else field.value = String(holds ?? '')
}
