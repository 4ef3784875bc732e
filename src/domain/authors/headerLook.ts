export type HeaderLook = 'clear' | 'tinted' | 'full'

/** How the bar of an author's home looks once the page is scrolled by `top`; at `end` the tabs have reached it. */
export function headerLook(top: number, end: number, before: HeaderLook): HeaderLook {
  if (top <= 0) return 'clear'
  if (top <= 1) return before
  return top < end / 2 ? 'tinted' : 'full'
}
