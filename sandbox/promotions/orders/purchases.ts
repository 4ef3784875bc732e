/*
 * Previews and submits purchases that come with their goods in the request, for whichever
 * promotion the given sale function stands. The preview quotes the price and remembers it under
 * the raw text of the goods; the submit reads the same fields from the body, makes the sale afresh
 * and hands it on to be placed.
 */
import type { PayableOrder } from '../../../contract/records/payment'
import type { PromotionPreview } from '../../../contract/records/promotionPreview'
import type { PromotionPurchase } from '../../../contract/records/promotionPurchase'
import { SendType } from '../../checkout/delivery'
import { checkoutCoupon } from '../../checkout/groupRecord'
import { payAloneTypes } from '../../checkout/payTypes'
import { placeOf, shownAddress } from '../../checkout/preview'
import type { Fields } from '../../fields'
import { showFunds } from '../../funds/shownFunds'
import { yuan } from '../../money'
import { payChannels } from '../../payments/channels'
import { sellerSign } from '../../pricing/sellers'
import { refuse, type UserCall } from '../../serve'
import { nearStores } from '../../stores/nearStores'
import { placePurchase } from './placing'
import { quote } from './quote'
import type { Sale } from './sale'
import { remember } from './shown'

const PICKUP = 2

/** Answers with how the promotion sells that, or refuses. */
export type SaleFor = (call: UserCall, wanted: PromotionPurchase) => Sale

/**
 * Sent fields override the defaults: a goods_id with nothing else means one piece with no
 * attributes chosen. A missing goods_id, or 0, is refused.
 */
function purchaseIn(fields: Fields): PromotionPurchase {
  const wanted = fields.json<Partial<PromotionPurchase>>('goods_info', {})
  return wanted.goods_id ? ({ attr: [], num: 1, ...wanted } as PromotionPurchase) : refuse('商品不存在')
}

export function previewPurchase(call: UserCall, saleFor: SaleFor): PromotionPreview {
  const { world, user, query } = call
  const sale = saleFor(call, purchaseIn(query))
  const address = shownAddress(call, query)
  // The id of a coupon, 0 for none, or nothing for the best one.
  const coupon = query.text('user_coupon_id') ? query.number('user_coupon_id') || 'none' : undefined
  // One purse serves both the quote and the balance displayed, so the two agree.
  const purse = showFunds(call)
  const price = quote(call, sale, purse, { coupon, isPickup: query.number('offline') === PICKUP }, address)
  // The text is kept as sent, not parsed and written again, since the submit names its purchase by
  // its own goods_info text.
  remember(call, query.text('goods_info'), price)

  // One kind of goods is sold at a time, so there is a single part.
  const [part] = price.parts
  const { goods, variant, num, price: each } = sale.terms
  // Three pieces at 1250 fen show a level_price worth 3750. A point pays one fen, which is why the
  // same number serves as amount and as count of points. Sales that take no offers leave out
  // coupon_list and integral altogether.
  return {
    ...payChannels(world),
    user_info: { money: yuan(purse.money) },
    mch: sellerSign(world, part.seller),
    list: [
      {
        goods_pic: variant.picture,
        goods_name: goods.title,
        attr_list: variant.attrs.map(({ attr_name }) => ({ attr_name })),
        price: yuan(each),
        num,
        is_level: 0,
        level_price: yuan(each * num),
      },
    ],
    pay_type_list: payAloneTypes,
    address: address ?? '',
    send_type: part.sendType,
    shop_list: part.sendType === SendType.DeliveryOnly ? [] : nearStores(placeOf(query, address)),
    shop: '',
    name: address?.name ?? user.nickname,
    mobile: user.mobile,
    express_price: yuan(part.freight),
    colonel: yuan(price.leaderCut),
    ...(sale.takesOffers && {
      coupon_list: part.coupons.map(({ coupon: one, cut }) => checkoutCoupon(one, cut, one === part.coupon)),
      integral: { forehead: yuan(price.points), forehead_integral: price.points },
    }),
  }
}

export function submitPurchase(call: UserCall, saleFor: SaleFor): PayableOrder {
  const { body } = call
  // The sale is made again instead of being taken from the preview, so its terms are those of this
  // moment. Here a coupon id of 0 or none at all means no coupon; the best one is chosen in
  // previews only. The contact is put together from flat fields into the form that placing
  // expects.
  return placePurchase(call, saleFor(call, purchaseIn(body)), {
    purchase: body.text('goods_info'),
    coupon: body.number('user_coupon_id') || 'none',
    isPickup: body.number('offline') === PICKUP,
    contact: {
      mch_id: 0,
      offline_name: body.text('address_name'),
      offline_mobile: body.text('address_mobile'),
      shop: { id: body.number('shop_id') },
      content: body.text('content'),
    },
  })
}
