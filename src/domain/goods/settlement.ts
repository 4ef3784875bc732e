import type { BuyableGoods } from '@contract/records/goods'
import type { SettlementGroup } from '@contract/records/settlement'
import { buildLink, preloadPage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import type { AttrSheet } from './attrSheet'
import { chosenAttrs } from './chooseAttr'

interface CheckoutQuery {
  mch_list: SettlementGroup[]
  vr_type?: number
  is_otc?: '0' | '1'
  confirm_title?: string
  card_secret?: string
  is_have_postage?: number | string
  room_id?: number | string
  anchor_id?: number | string
}

/** Buyers of prescription drugs have to name a patient before they can order. */
export const PRESCRIPTION_TITLE = '补充处方信息'

export const checkoutLink = ({ mch_list, ...query }: CheckoutQuery) =>
  buildLink('/pages/confirmOrder/confirmOrder', { mch_list: JSON.stringify(mch_list), ...query })

/** Fetches the checkout's code while the buyer or the server still thinks about the goods. */
export const prepareCheckout = () => void preloadPage('pages/confirmOrder/confirmOrder')

const SUPPLIER_GOODS = 3

function sellerOf({ type, mch, mch_id }: Partial<BuyableGoods>) {
  if (Number(type) === SUPPLIER_GOODS) return 'alibaba'
  return mch?.id || (mch_id && mch_id !== '0' ? mch_id : 0)
}

function activityOf({ compute_price, member_price, member_compute }: AttrSheet) {
  const forMembers = member_price ? member_compute[0] : undefined
  return (forMembers ?? compute_price[0])?.id ?? ''
}

const settlementOf = (sheet: AttrSheet): SettlementGroup[] => [
  {
    mch_id: sellerOf(sheet.goods),
    f_code_id: sheet.f_code_id || 0,
    full_id: activityOf(sheet),
    goods_list: [{ goods_id: sheet.goods_id, attr: chosenAttrs(sheet), num: Number(sheet.goods_buy_num) }],
  },
]

/** Undefined for what is no kind of goods at all, such as an empty text. */
function virtualKind(kind: number | string | undefined) {
  const number = kind === '' || kind == null ? NaN : Number(kind)
  return number >= 0 ? number : undefined
}

/** The live room that the goods are sold in counts only when it is known whole. */
function liveRoom() {
  const room_id = getStorage<number | string>('room_id')
  const anchor_id = getStorage<number | string>('anchor_id')
  return room_id && anchor_id ? { room_id, anchor_id } : {}
}

export function buyNowLink(sheet: AttrSheet) {
  const prescription = sheet.isOTC === '处方药'
  return checkoutLink({
    mch_list: settlementOf(sheet),
    vr_type: virtualKind(sheet.goods.vr_type) ?? virtualKind(sheet.vr_type) ?? 0,
    is_otc: prescription ? '1' : '0',
    confirm_title: prescription ? PRESCRIPTION_TITLE : '提交订单',
    card_secret: sheet.card_secret || undefined,
    is_have_postage: sheet.is_have_postage === '' ? undefined : sheet.is_have_postage,
    ...liveRoom(),
  })
}
