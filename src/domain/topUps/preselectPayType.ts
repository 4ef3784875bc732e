import { PaymentCode, type PayType } from '@contract/records/payment'
import { onlineTypes } from '@/domain/payment/payTypes'
import { isSet } from '@/utils/flags'

/** A lone method, WeChat Pay and whatever the server has chosen; the last of them wins. */
export function preselectPayType(types: PayType[]) {
  if (types.length === 1) return Number(types[0]!.payment)
  const marked = onlineTypes(types).filter(({ payment, checked }) => payment === PaymentCode.WeChat || isSet(checked))
  return marked.at(-1)?.payment
}
