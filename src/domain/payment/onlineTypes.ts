import { PaymentCode, type PayType } from '@contract/records/payment'

const online: number[] = [PaymentCode.Alipay, PaymentCode.WeChat]

/** The methods that bring money from outside. Some servers write the codes as text. */
export const onlineTypes = (types: PayType[]) =>
  types.map((type) => ({ ...type, payment: Number(type.payment) })).filter(({ payment }) => online.includes(payment))
