import type { ShownGoods } from './shownGoods'

let tapped: ShownGoods | undefined

/** Lets the page that a card leads to begin with what the card shows. */
export const rememberTapped = (goods: ShownGoods) => void (tapped = goods)

export const tappedGoods = (id: number | string) => (String(tapped?.id) === String(id) ? tapped : undefined)
