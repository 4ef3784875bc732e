import { onlineCodes, type PayType } from '@contract/records/payment'

/** Some servers write the codes as text. */
export const readPayTypes = (types: PayType[]): PayType[] =>
  types.map((type) => ({ ...type, payment: Number(type.payment) }))

/** The methods that bring money from outside. */
export const onlineTypes = (types: PayType[]) => readPayTypes(types).filter(({ payment }) => onlineCodes.includes(payment))
