import { preloadPage } from '@/platform/pages'
import { sameId } from '@/utils/sameId'
import type { ShownGoods } from './shownGoods'

const PAUSE = 1500

let tapped: ShownGoods | undefined
let isPrepared = false

/** Lets the page that a card leads to begin with what the card shows. */
export const rememberTapped = (goods: ShownGoods) => void (tapped = goods)

export const tappedGoods = (id: number | string) => (sameId(tapped?.id, id) ? tapped : undefined)

/** Whoever sees goods will soon open one; until then the app has better things to load. */
export function prepareGoodsPage() {
  if (isPrepared) return
  isPrepared = true
  setTimeout(() => void preloadPage('pages/goods/goods'), PAUSE)
}
