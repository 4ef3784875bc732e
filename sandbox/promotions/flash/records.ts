/*
 * Turns a flash offer into what the storefront shows: a short row for lists and a full record for
 * the page of the goods. Prices and pieces come from the sales functions, and the caller's moment
 * decides whether the sale runs.
 */
import type { FlashGoods, FlashRow } from '../../../contract/records/flashSale'
import { yuan } from '../../money'
import type { Call } from '../../serve'
import { shopOf } from '../../shops/shops'
import { offeredRecord } from '../offeredRecord'
import { allFlashPieces, flashPieces, flashPrice, soldPieces, type FlashOffer } from './sales'

type Look = Pick<Call, 'world' | 'user' | 'now'>

const lowestPrice = ({ sale, goods }: FlashOffer) => yuan(Math.min(...goods.variants.map((variant) => flashPrice(sale, variant))))

/**
 * The start belongs to the sale and the end doesn't: at 12:00 sharp the slot from 8 to 12 is over.
 * The purchase check draws the same borders.
 */
const isRunning = ({ time }: FlashOffer, now: number) => time.start <= now && now < time.end

export function flashRow({ world, now }: Look, offer: FlashOffer): FlashRow {
  const { sale, goods, time } = offer
  const { logo, name } = shopOf(world, goods.shop)
  // Together they are always the sale's sold plus its stock. Sale 1 without any orders has 214
  // sold and 60 left, which shows as 78 percent.
  const [sold, left] = [soldPieces(world, offer), allFlashPieces(world, offer)]
  return {
    id: sale.id,
    cover_pic: goods.pictures[0],
    name: goods.title,
    percent: now < time.start ? 0 : Math.round((sold / (sold + left)) * 100),
    miaosha_price: lowestPrice(offer),
    status: left && isRunning(offer, now) ? 1 : 0,
    logo,
    mch_name: name,
  }
}

const seconds = (time: number) => Math.floor(time / 1000)

export function flashGoods(look: Look, offer: FlashOffer): FlashGoods {
  const { sale, goods, time } = offer
  return {
    ...offeredRecord(look, goods, {
      id: sale.id,
      price: (variant) => flashPrice(sale, variant),
      pieces: (variant) => flashPieces(look.world, offer, variant),
    }),
    min_member_price: lowestPrice(offer),
    miaosha: {
      miaosha_price: lowestPrice(offer),
      buy_max: sale.buyMax,
      begin_time: seconds(time.start),
      end_time: seconds(time.end),
      now_time: seconds(look.now),
    },
  }
}
