/*
 * Builds the sample orders of one user for flash sales, lone purchases at group offers, and
 * bargains. Each helper works out goods, offer and price for its kind and hands them to `bought`,
 * which gives all of them the same shape. Nothing is looked up until `promotionSamples` is called,
 * and each call builds the list afresh from the catalogue and the promotions' data.
 */
import { findGoods } from '../../catalogue/goods'
import { reduced } from '../../catalogue/prices'
import type { SampleOrder, SampleState } from '../../orders/data'
import type { PromotionOffers } from '../../orders/order'
import { flashSales } from '../flash/data'
import { flashPrice } from '../flash/sales'
import { findGroupBuy } from '../groups/data'

const LIN = 1001
const STORE = 9000
/**
 * Ages are told in hours, so `days(5)` is 120.
 */
const days = (count: number) => count * 24
/** Unpaid orders of promotions last a quarter of an hour. */
const JUST_NOW = 0.02

/**
 * `JUST_NOW` as `hoursAgo` is 72 seconds, well within the quarter of an hour that an unpaid order
 * lasts.
 */
type Moment = [id: number, hoursAgo: number, state: SampleState, more?: Partial<SampleOrder>]

function bought<Kind extends keyof PromotionOffers>(
  [id, hoursAgo, state, more]: Moment,
  kind: Kind,
  offer: PromotionOffers[Kind],
  goods: number,
  price: number,
): SampleOrder {
  // `more` is spread last, so whatever a moment names there overrides the fields set before it.
  return { id, user: LIN, hoursAgo, state, goods: [[goods, 0, 1]], promotion: { kind, offer, price }, ...more }
}

/**
 * The sale and its goods must both exist: the `!` checks nothing at run time, and a wrong id
 * throws while the samples are being built. The price comes from the sale's own rule for the first
 * variant, so it follows changes in the sale's data.
 */
function inFlashSale(saleId: number, moment: Moment) {
  const sale = flashSales.find(({ id }) => id === saleId)!
  return bought(moment, 'flash', { saleId }, sale.goods, flashPrice(sale, findGoods(sale.goods)!.variants[0]))
}

/**
 * Somebody who buys alone joins no group, hence size and parent of 0, and pays the ordinary price
 * of the first variant instead of a group price.
 */
function aloneAtGroupBuy(groupBuyId: number, moment: Moment) {
  const { goods } = findGroupBuy(groupBuyId)!
  const offer = { groupBuyId, size: 0, parentId: 0, isAlone: true } as const
  return bought(moment, 'group', offer, goods, findGoods(goods)!.variants[0].price)
}

/** Its bargain is long forgotten. */
const afterBargain = (goods: number, rate: number, moment: Moment) =>
  bought(moment, 'bargain', { bargainId: 0 }, goods, reduced(findGoods(goods)!.variants[0].price, rate))

const atStore = { store: STORE }

/** Of each kind 林小满 has orders in every state; those of groups that form stand with the groups. */
export const promotionSamples = () => [
  inFlashSale(4, [4601, JUST_NOW, 'to-pay']),
  inFlashSale(13, [4602, 4, 'to-ship']),
  inFlashSale(8, [4603, 26, 'to-ship', atStore]),
  inFlashSale(10, [4604, 40, 'shipped']),
  inFlashSale(14, [4605, days(5), 'completed']),
  inFlashSale(16, [4606, days(9), 'completed']),
  inFlashSale(17, [4607, 19, 'refund-asked']),
  inFlashSale(31, [4608, days(12), 'refunded']),
  inFlashSale(26, [4609, days(15), 'cancelled']),

  aloneAtGroupBuy(17, [4651, JUST_NOW, 'to-pay']),
  aloneAtGroupBuy(12, [4652, 21, 'to-ship', atStore]),
  aloneAtGroupBuy(6, [4653, days(6), 'completed']),
  aloneAtGroupBuy(19, [4654, days(11), 'completed']),
  aloneAtGroupBuy(21, [4655, 15, 'refund-asked']),
  aloneAtGroupBuy(22, [4656, days(13), 'cancelled']),

  afterBargain(5040, 6, [4701, JUST_NOW, 'to-pay']),
  afterBargain(4009, 5, [4702, 6, 'to-ship']),
  afterBargain(3026, 5, [4703, 23, 'to-ship', atStore]),
  afterBargain(7024, 4, [4704, 44, 'shipped']),
  afterBargain(3033, 5, [4705, days(7), 'completed']),
  afterBargain(4004, 6, [4706, days(10), 'completed']),
  afterBargain(5019, 5.5, [4707, 17, 'refund-asked']),
  afterBargain(7033, 5, [4708, days(14), 'refunded']),
  afterBargain(5004, 4.5, [4709, days(16), 'cancelled']),
]
