import type { AddressRecord } from '../../contract/records/address'
import type { CartGift } from '../../contract/records/cart'
import { OFFER_CHANGED, PATIENT_GONE } from '../../contract/records/checkout'
import type { Patient } from '../../contract/records/patient'
import { onlineCodes, PaymentCode } from '../../contract/records/payment'
import { yuan } from '../money'
import { giftsWith } from '../offers/gifts'
import type { Order } from '../orders/order'
import { patientsOf } from '../patients/patients'
import type { Article } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { refuse, type UserCall } from '../serve'
import { findStore } from '../stores/nearStores'
import type { World } from '../world'
import { epidemicRule, registrations } from './epidemicRule'
import { isRecipe, type OrderPart, type OrderPrice } from './orderPrice'
import { payTypesFor } from './payTypes'
import { checkPrescription } from './prescribing'
import type { SentPart } from './sentParts'

const MOST_OF_A_PRESCRIPTION = 10

/** Who takes prescription medicines must be known by name. */
export function patientFor({ world, user, body }: UserCall, articles: Article[]): Patient | undefined {
  if (!articles.some(isRecipe)) return undefined
  if (articles.some((article) => isRecipe(article) && article.num > MOST_OF_A_PRESCRIPTION)) {
    refuse('同一处方药不能一次性开方10个以上')
  }
  const patientId = body.number('patient_id')
  if (!patientId) refuse('请填写用药人信息')
  const patient = patientsOf(world, user.id).find(({ id }) => id === patientId) ?? refuse('用药人已被删除，请重新选择', PATIENT_GONE)
  if (Number(patient.is_certification) !== 1) refuse('用药人未通过实名认证')
  checkPrescription(patient, articles.filter(isRecipe))
  return patient
}

export function checkEpidemicRule({ world, user, body }: UserCall, articles: Article[]) {
  const rule = epidemicRule(world, articles)
  if (!('type' in rule)) return
  if (rule.type === 'alert') refuse('根据当地防疫要求，此类药品暂停线上销售')
  if (!registrations(world, user.id).has(body.number('antiepidemic_id'))) refuse('请先完成购药登记')
}

/** Services come as a code to an e-mail address. */
export function mailboxFor({ body }: UserCall, articles: Article[]) {
  if (!articles.some(({ goods }) => goods.family.service)) return ''
  const mailbox = body.text('send_email')
  return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(mailbox) ? mailbox : refuse('邮箱账号格式错误')
}

/** Where the goods of one seller go, or who comes for them. */
export function destination(part: OrderPart, sent: SentPart | undefined, address: AddressRecord | undefined) {
  if (part.articles.every(({ goods }) => goods.family.service)) return {}
  if (!part.isPickup) return { address: address ?? refuse('请选择收货地址') }
  const [name, mobile] = [sent?.offline_name, sent?.offline_mobile].map((text) => (text ?? '').trim())
  if (!name) refuse('请输入联系人姓名')
  if (!/^1\d{10}$/.test(mobile)) refuse('请输入正确的联系人电话')
  const store = findStore(Number(sent?.shop?.id)) ?? refuse('请选择自提门店')
  return { pickup: { store, name, mobile } satisfies Order['pickup'] }
}

const countOf = (gifts: Pick<CartGift, 'goods_num'>[]) => sumOf(gifts.map(({ goods_num }) => Number(goods_num)))

/** The buyer pays what he was shown and gets what was to come along, or is shown it anew. */
export function checkOffer(world: World, part: OrderPart, sent: SentPart | undefined) {
  const coupon = sent?.picker_coupon ? Number(sent.picker_coupon.id) : 0
  if (coupon && part.coupon?.user_coupon_id !== coupon) refuse('优惠券已失效，请重新选择', OFFER_CHANGED)
  const shown = sent?.coupon_after_total_sum_price
  if (shown !== undefined && Number(shown).toFixed(2) !== yuan(part.total)) {
    refuse('商品价格或优惠有变化，请重新确认', OFFER_CHANGED)
  }
  const shownGifts = (sent?.goods_list ?? []).flatMap(({ gift_goods = [] }) => gift_goods)
  if (countOf(shownGifts) > countOf(giftsWith(world, part.articles).flat())) refuse('赠品已赠完，请重新确认', OFFER_CHANGED)
}

const { CashOnDelivery } = PaymentCode

export function checkCodes(codes: number[], { parts, isRecipe: onPrescription }: OrderPrice) {
  const offered = payTypesFor(parts).map(({ payment }) => payment)
  const isAllowed = (code: number) => offered.includes(code) && (!onPrescription || onlineCodes.includes(code))
  if (!codes.length) refuse('请选择支付方式')
  if (!codes.every(isAllowed) || (codes.includes(CashOnDelivery) && codes.length > 1)) refuse('该订单不支持所选的支付方式')
}

export const paysOnline = (codes: number[]) => codes.some((code) => onlineCodes.includes(code))
