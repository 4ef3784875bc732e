import type { GoodsSettings } from '@contract/records/decoratedBlocks'
import type { GoodsCard } from '@contract/records/goodsLists'
import { shownGoods, type ShownGoods } from '@/domain/goods/shownGoods'
import { isSet } from '@/utils/flags'

/** The server's codes for how a block arranges its goods. */
export enum ListStyle {
  Large,
  Rows,
  TwoColumns,
  ThreeColumns,
  Strip,
  Carousel,
  Trio,
}

const { Large, Rows, TwoColumns, Carousel, Trio } = ListStyle

/** With room for the shop and the sales. */
const wide: ListStyle[] = [Large, Rows, Carousel]

const onlyFor = (isWanted: boolean, text: string) => (isWanted ? text : '')

/** Categories at the left leave little room for the goods beside them. */
export const hasShelf = ({ is_cat, cat_position }: GoodsSettings) => isSet(is_cat) && isSet(cat_position)

export function goodsInBlock(card: GoodsCard, param: GoodsSettings): ShownGoods {
  const shown = shownGoods(card)
  const isShelf = hasShelf(param)
  const isWide = wide.includes(Number(param.list_style)) && !isShelf
  return {
    ...shown,
    ...(isShelf && { priceLabel: '', textLabel: '', pictureLabel: '', commission: '' }),
    name: onlyFor(isSet(param.name), shown.name),
    price: onlyFor(isSet(param.price), shown.price),
    sales: onlyFor(isWide && isSet(param.price) && isSet(param.all_sales), shown.sales),
    shop: onlyFor(isWide, shown.shop),
  }
}

export function sellsDirectly(param: GoodsSettings) {
  const list_style = Number(param.list_style)
  if (!hasShelf(param)) {
    if ([Carousel, Trio].includes(list_style)) return true
    if (![Large, Rows, TwoColumns].includes(list_style)) return false
  }
  return isSet(param.buy) && ![2, 3].includes(Number(param.style))
}

/** Undefined for the sign of a cart. */
export function buyTextOf(param: GoodsSettings) {
  const isCarousel = Number(param.list_style) === Carousel && !hasShelf(param)
  if (isCarousel || Number(param.buy_list) < 2) return undefined
  return param.buy_content || '购买'
}

const ratios = ['1', '3 / 2', '2 / 1']

/** Shape of the pictures and how they fill it. */
export function pictureLook(param: GoodsSettings) {
  const list_style = hasShelf(param) ? undefined : Number(param.list_style)
  return {
    '--picture-fit': list_style === Carousel ? 'fill' : isSet(param.fill) ? 'cover' : 'contain',
    '--picture-ratio': list_style === Large ? ratios[Number(param.per)] : '1',
  }
}
