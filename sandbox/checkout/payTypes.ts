import { onlineCodes, PaymentCode, type PayType } from '../../contract/records/payment'
import { payIcon } from '../pictures/payIcons'
import type { OrderPart } from './orderPrice'

const { Alipay, WeChat, CashOnDelivery, Balance, GiftCard } = PaymentCode

const names: Record<number, string> = {
  [WeChat]: '微信支付',
  [Alipay]: '支付宝支付',
  [Balance]: '账户余额',
  [GiftCard]: '礼品卡',
  [CashOnDelivery]: '货到付款',
}

const payType = (payment: number): PayType => ({ payment, name: names[payment], icon: payIcon(payment), checked: 0 })

/** A courier takes money for small parcels of the platform only. */
const DOOR_LIMIT = 1000_00

const canPayAtDoor = (parts: OrderPart[]) =>
  parts.every(
    ({ seller, isPickup, total, articles }) =>
      seller === 0 &&
      !isPickup &&
      total <= DOOR_LIMIT &&
      articles.every(({ goods }) => goods.family.drug?.mark !== 'rx' && !goods.family.service),
  )

export const payAgainTypes = [...onlineCodes, Balance, GiftCard].map(payType)

/** Top-ups are paid with money from outside only. */
export const payOnlineTypes = onlineCodes.map(payType)

/** Promotions go without gift cards and without couriers who collect. */
export const payAloneTypes = [...onlineCodes, Balance].map(payType)

export const payTypesFor = (parts: OrderPart[]) =>
  canPayAtDoor(parts) ? [...payAgainTypes, payType(CashOnDelivery)] : payAgainTypes
