import type { Amount } from '@contract/records/goods'
import type { GoodsLabels } from '@contract/records/goodsRecord'
import { buildLink } from '@/platform/pages'
import { isSet } from '@/utils/flags'

type Id = number | string

/** A goods as the server's lists tell it. Each list has names of its own for the same facts. */
export interface GoodsFields extends Partial<GoodsLabels> {
  id?: Id
  /** Where `id` is that of an offer. */
  goods_id?: Id
  name?: string
  goods_name?: string
  pic_url?: string
  cover_pic?: string
  goods_image?: string
  pic?: string
  price?: Amount
  /** What an exchange offer costs instead. */
  add_price?: Amount
  /** The price with its currency sign. */
  price_content?: string
  is_negotiable?: Amount
  service?: string[]
  national_commission?: Amount
  sales?: Amount
  all_sales?: Amount
  shop_name?: string
  mch_name?: string
  logo?: string
  mch_logo?: string
  page_url?: string
}

/** What cards draw of a goods; a fact that is empty is left out. */
export interface ShownGoods {
  id: Id
  name: string
  /** One line under the name, where the list has one. */
  subtitle?: string
  link: string
  picture: string
  /** With its currency sign. */
  price: string
  /** The ordinary price of what costs less here. */
  formerPrice?: string
  /** Names the lower price that everybody gets for a while. */
  priceLabel: string
  textLabel: string
  pictureLabel: string
  promises: string[]
  commission: string
  sales: string
  shop: string
  shopLogo: string
  /** Stands where there is no logo. */
  shopTag: string
}

/** Where lists differ in how they speak of the same facts. */
export interface GoodsWording {
  sign?: '¥' | '￥'
  /** "已售5" instead of "5人付款". */
  sold?: boolean
  /** Names stand without their tags. */
  untagged?: boolean
}

export const idOf = ({ id, goods_id }: GoodsFields) => goods_id ?? id ?? 0

export const nameOf = ({ name, goods_name }: GoodsFields) => name ?? goods_name ?? ''

export const goodsLink = (id: Id) => buildLink('/pages/goods/goods', { id })

/** Lists without a mark for it give the words in place of the price. */
export const isNegotiable = ({ is_negotiable, price = 0 }: GoodsFields) => isSet(is_negotiable) || Number.isNaN(Number(price))

export function shownGoods(fields: GoodsFields, { sign = '¥', sold = false, untagged }: GoodsWording = {}): ShownGoods {
  const { price = '', add_price, goods_name_label = '', goods_name_label_type: labelType } = fields
  const sales = fields.sales ?? fields.all_sales
  return {
    id: idOf(fields),
    name: nameOf(fields),
    link: fields.page_url || goodsLink(idOf(fields)),
    picture: fields.pic_url ?? fields.cover_pic ?? fields.goods_image ?? fields.pic ?? '',
    price: fields.price_content ?? (isNegotiable(fields) ? String(price) : `${sign}${add_price ?? price}`),
    formerPrice: add_price === undefined ? '' : `¥${price}`,
    priceLabel: fields.marketing_price_label ?? '',
    textLabel: String(labelType) === '1' ? goods_name_label : '',
    pictureLabel: String(labelType) === '2' ? goods_name_label : '',
    promises: (fields.service ?? []).filter(Boolean),
    commission: Number(fields.national_commission) > 0 ? String(fields.national_commission) : '',
    sales: sales === undefined ? '' : sold ? `已售${sales}` : `${sales}人付款`,
    shop: fields.mch_name ?? fields.shop_name ?? '',
    shopLogo: fields.logo ?? fields.mch_logo ?? '',
    shopTag: fields.shop_name ? '霁禾' : '',
    ...(untagged && { priceLabel: '', textLabel: '', pictureLabel: '' }),
  }
}
