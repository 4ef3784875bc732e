/*
 * Derives from an after-sale record's flags which texts and parts to show. The flags pass through
 * Number or isSet before they are judged, so the rules stay in one place and keep no state.
 */
import { AfterSaleStatus, AfterSaleType, type AfterSaleRecord } from '@contract/records/afterSale'
import type { AfterSaleFlags } from '@contract/records/order'
import { isSet } from '@/utils/flags'

const { Open, Agreed, ExchangeSent, Refused } = AfterSaleStatus

const typeTexts: Record<number, string> = { [AfterSaleType.Return]: '退货退款', [AfterSaleType.RefundOnly]: '主动退款-仅退款' }

/**
 * A type without an entry in typeTexts reads as an exchange.
 */
export const afterSaleTypeText = ({ refund_type }: Pick<AfterSaleFlags, 'refund_type'>) =>
  typeTexts[Number(refund_type)] ?? '换货'

/** The goods go back to the shop, or have gone. */
export const showsReturnAddress = ({ refund_status, is_agree }: AfterSaleFlags) =>
  (Number(refund_status) === Open && Number(is_agree) !== 0) || Number(refund_status) === ExchangeSent

/** The buyer has yet to say with which parcel he sends the goods back. */
export const awaitsParcel = ({ refund_status, is_agree, is_user_send }: AfterSaleFlags) =>
  isSet(is_agree) && Number(refund_status) === Open && Number(is_user_send) === 0

/**
 * Needs a parcel already sent, and ends once the status is Agreed. A record of type Return does
 * not show it at all.
 */
export const showsBuyerParcel = ({ refund_type, refund_status, is_user_send }: AfterSaleFlags) =>
  Number(refund_type) !== AfterSaleType.Return && Number(refund_status) !== Agreed && isSet(is_user_send)

export const isRefused = ({ refund_status }: Pick<AfterSaleFlags, 'refund_status'>) => Number(refund_status) === Refused

/**
 * Gives the form "name - number - address"; an empty part still keeps its separators.
 */
export const returnAddressText = ({ re_name, re_mobile, re_address }: AfterSaleRecord) =>
  [re_name, re_mobile, re_address].join(' - ')
