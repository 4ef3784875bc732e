/*
 * Builds the goods records that promotion blocks show for flash sales, group buys and bargains.
 * The three lists share one price record for the first variant and then lay their own counts and
 * times over it. Nothing is stored: stock, sold pieces and remaining seconds are read from the
 * world and the call at each request.
 */
import type { PromotionGoods } from '../../contract/records/promotionGoods'
import { findGoods, type Goods } from '../catalogue/goods'
import { reduced } from '../catalogue/prices'
import { promisesOf } from '../catalogue/promises'
import { isOnSale, stockOf } from '../catalogue/shelves'
import { yuan } from '../money'
import type { Call } from '../serve'
import { offeredBargains } from './bargains/offers'
import { allFlashPieces, flashOffers, soldPieces } from './flash/sales'
import { salesAround, type SaleTime } from './flash/saleTimes'
import { groupBuys } from './groups/data'
import { piecesLeft } from './groups/offers'

/** One piece of the first variant, as promotions sell it. */
const offered = (goods: Goods, rate: number, page_url: string) => {
  // Other variants don't count here, even if they are cheaper. The price shown and
  // supplement_price add up to original_price, since both come from the same two amounts in fen.
  const { price } = goods.variants[0]
  const lower = reduced(price, rate)
  return {
    goods_id: goods.id,
    page_url,
    cover_pic: goods.pictures[0],
    price: yuan(lower),
    original_price: yuan(price),
    name: goods.title,
    subtitle: goods.variants[0].attrs.map(({ attr_name }) => attr_name).join(' '),
    service: promisesOf(goods),
    supplement_price: yuan(price - lower),
  }
}

/** Of each sale. */
const SHOWN_FLASH_SALES = 3
const SHOWN_GROUP_BUYS = 8
const SHOWN_BARGAINS = 4

/**
 * Stands for an offer without a clock. It has to be spread first, so that a real num or sales
 * further down replaces the 1 and the 0.
 */
const always = { sales: 0, num: 1, is_start: 1, time: 0, time_end: 0 }

function inBlock<Offer extends { goods: number }>({ world }: Call, offers: Offer[], show: (offer: Offer, goods: Goods) => PromotionGoods) {
  return offers.flatMap((offer) => {
    // Goods that are gone or off sale drop out after the list was cut, so the block can hold fewer
    // than the eight offers it began with.
    const goods = findGoods(offer.goods)
    return goods && isOnSale(world, goods) ? [show(offer, goods)] : []
  })
}

/**
 * Seconds are rounded up and never negative. A sale starting in 1500 ms gives is_start 0 and time
 * 2; a running one counts both fields to its end; once it is over, is_start is 2 and both are 0.
 */
function untilEdges({ start, end }: SaleTime, now: number) {
  const seconds = (moment: number) => Math.max(0, Math.ceil((moment - now) / 1000))
  if (now < start) return { is_start: 0, time: seconds(start), time_end: seconds(end) }
  return { is_start: now < end ? 1 : 2, time: seconds(end), time_end: seconds(end) }
}

export const flashSaleGoods = (call: Call): PromotionGoods[] =>
  salesAround(call.now).flatMap((times) =>
    flashOffers(call.world, times)
      .slice(0, SHOWN_FLASH_SALES)
      .map((offer) => ({
        ...offered(offer.goods, offer.sale.rate, `/promotion/miaosha/goods/goods?id=${offer.sale.id}`),
        ...untilEdges(times, call.now),
        num: allFlashPieces(call.world, offer),
        sales: soldPieces(call.world, offer),
      })),
  )

export const groupBuyGoods = (call: Call) =>
  inBlock(call, groupBuys.slice(0, SHOWN_GROUP_BUYS), ({ id, sizes: [size] }, goods) => ({
    ...always,
    ...offered(goods, size.rate, `/promotion/pt/goods/goods?id=${id}`),
    num: piecesLeft(call.world, size, goods.variants[0]),
  }))

export const bargainGoods = ({ world }: Call): PromotionGoods[] =>
  offeredBargains(world)
    .slice(0, SHOWN_BARGAINS)
    .map(({ goods, variant, offer }) => ({
      ...always,
      ...offered(goods, offer.rate, `/promotion/bargain/goods/goods?id=${goods.id}`),
      num: stockOf(world, variant),
      sales: offer.joined,
    }))
