/*
 * Takes a buyer's requests to return or exchange goods, and later the parcel that he sends back.
 * `orderType` decides whether a request concerns a whole promotion order, named by `order_id`, or
 * a single line, named by `order_detail_id`. Looking up the goods, pricing them and spotting
 * repeats all follow that choice.
 */
import { AfterSaleType } from '../../contract/records/afterSale'
import type { Fields } from '../fields'
import { afterSales, type AfterSale } from '../orders/afterSales'
import { isPromotion } from '../orders/order'
import { refuse, whole, type UserCall } from '../serve'
import { accepted, askForAfterSale, isAskedAgain, photosIn, sendBack } from './life'
import { lineForAfterSale, orderForAfterSale, worthOf, type BoughtLine } from './lines'

/**
 * Typed as plain numbers so that `includes` accepts whatever number the form holds.
 */
const types: number[] = [AfterSaleType.Return, AfterSaleType.Exchange]

/** By the `orderType` of a request for a whole order. */
const wholeKinds = { MS: 'flash', PT: 'group' } as const
const isWhole = (type: string): type is keyof typeof wholeKinds => type in wholeKinds

function boughtFor({ world, user, body }: UserCall) {
  const type = body.text('orderType')
  return isWhole(type)
    ? orderForAfterSale(world, user.id, body.number('order_id'), wholeKinds[type])
    : lineForAfterSale(world, user.id, body.number('order_detail_id'))
}

/** The buyer names the amount that he wants back, but not for what he had at a promotion's price. */
const amountFor = ({ body }: UserCall, bought: BoughtLine) =>
  body.number('type') === AfterSaleType.Return && !isPromotion(bought.order)
    ? Math.round(body.number('refund_price') * 100)
    : worthOf(bought)

/** Another amount is another wish. */
const isMeant = (call: UserCall) => (one: AfterSale) => {
  const { body } = call
  const isAbout = isWhole(body.text('orderType')) ? one.order.id === body.number('order_id') : one.line.id === body.number('order_detail_id')
  // After a request for 20 yuan, one for 15 gives 1500 against 2000 and counts as new.
  return isAbout && one.amount === amountFor(call, one)
}

export function requestFrom(call: UserCall) {
  const { world, body } = call
  const [refund_type, reason] = [body.number('type'), body.text('desc')]
  // A repeat gets the same answer as the first time and ends here, so no second request is opened.
  if (isAskedAgain(call, { refund_type, reason }, isMeant(call))) return accepted()
  const bought = boughtFor(call)
  if (!types.includes(refund_type)) refuse('请选择售后类型')
  askForAfterSale(world, bought, { refund_type, amount: amountFor(call, bought), reason, photos: photosIn(body) })
  return accepted()
}

/**
 * Somebody else's request is refused in the same words as one that does not exist. The caller
 * chooses the fields in which the id is looked up.
 */
export function ownAfterSale({ world, user }: UserCall, fields: Fields) {
  const id = fields.number('order_refund_id')
  return afterSales(world).find((one) => one.id === id && one.order.userId === user.id) ?? refuse('售后申请不存在')
}

export function parcelBack(call: UserCall) {
  const { body } = call
  sendBack(ownAfterSale(call, body), { express: body.text('user_send_express'), no: body.text('user_send_express_no') })
  return whole({ code: 0, msg: '提交成功', data: null })
}
