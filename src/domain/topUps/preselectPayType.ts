import { PaymentCode, type PayType } from '@contract/records/payment'
import { isSet } from '@/utils/flags'

const online: number[] = [PaymentCode.Alipay, PaymentCode.WeChat]

/** The methods that can pay a top-up. Some servers write the codes as text. */
export const onlineTypes = (types: PayType[]) =>
  types.map((type) => ({ ...type, payment: Number(type.payment) })).filter(({ payment }) => online.includes(payment))

/** A lone method, WeChat Pay and whatever the server has chosen; the last of them wins. */
export function preselectPayType(types: PayType[]) {
  if (types.length === 1) return Number(types[0]!.payment)
  const marked = onlineTypes(types).filter(({ payment, checked }) => payment === PaymentCode.WeChat || isSet(checked))
  return marked.at(-1)?.payment
}
