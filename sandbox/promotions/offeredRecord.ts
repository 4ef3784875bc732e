/*
 * Shapes what a promotion's own goods page needs: the goods with the offer's price and pieces, and
 * the buyers pictured beside it. Price and pieces come in as functions of a variant, so different
 * promotions can use the same record without their rules being known here.
 */
import type { OfferBuyers, OfferedGoods } from '../../contract/records/offeredGoods'
import type { Goods, Variant } from '../catalogue/goods'
import type { Viewer } from '../catalogue/listings'
import { goodsRecord } from '../catalogue/record'
import { yuan } from '../money'
import { chance } from '../pictures/chance'
import { sumOf } from '../pricing/shares'
import { reviewers } from '../reviews/data'

const FACES = 5

interface OfferTerms {
  /** Of the offer, by which the app asks for everything else. */
  id: number
  /** Of one piece, in fen. */
  price: (variant: Variant) => number
  /** Pieces left. */
  pieces: (variant: Variant) => number
}

/** A goods as the promotions' own pages show it. */
export function offeredRecord(viewer: Viewer, goods: Goods, { id, price, pieces }: OfferTerms): OfferedGoods {
  const { name, subtitle, cover_pic, pic_list, video_url, vr_type, attr_group_list, detail, mch, ...record } = goodsRecord(viewer, goods)
  const { goods_detail_is_open, page_name, appId, path, to_link, group_config, service_list } = record
  // original_price is that of the cheapest variant and num the sum over the variants, while attr
  // carries price and pieces per variant, as JSON text.
  return {
    id,
    name,
    subtitle,
    cover_pic,
    pic_list,
    video_url,
    original_price: yuan(Math.min(...goods.variants.map((variant) => variant.price))),
    num: sumOf(goods.variants.map(pieces)),
    vr_type: vr_type ?? 0,
    attr: JSON.stringify(
      goods.variants.map((variant) => ({
        attr_list: variant.attrs,
        num: pieces(variant),
        price: yuan(price(variant)),
        pic: variant.picture,
      })),
    ),
    attr_group_list,
    detail,
    mch,
    service: service_list,
    goods_detail_is_open,
    page_name,
    appId,
    path,
    to_link,
    group_config,
  }
}

export function buyersOf(key: string, sale: number): OfferBuyers {
  const luck = chance(`buyers ${key}`)
  // Picks can repeat and the set drops doubles, so there may be fewer faces than five; a sale of 3
  // shows three at most, a sale of 0 none.
  const names = new Set(Array.from({ length: Math.min(FACES, sale) }, () => luck.pick(reviewers)))
  // Without its percent signs an encoded name needs no decoding in a path: "é" becomes C3A9.
  return {
    user: [...names].map((name) => ({ avatar_url: `/pictures/avatar/${encodeURIComponent(name).replaceAll('%', '')}.svg` })),
    sale,
  }
}
