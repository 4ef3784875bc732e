export type PayoutWay = 'wechat' | 'alipay' | 'bank'

const forms: Record<PayoutWay, RegExp> = {
  wechat: /^(1\d{10}|[a-z][\w-]{5,19})$/i,
  alipay: /^(1\d{10}|[^\s@]+@[^\s@]+\.[^\s@]+)$/,
  bank: /^\d{12,19}$/,
}

/** As it is written down; cards show their number in groups. */
export const bareAccount = (account: string) => account.replace(/\s/g, '')

/** Whether money could be sent there: server and app turn down the same slips. */
export const isPayoutAccount = (way: PayoutWay, account: string) => forms[way].test(bareAccount(account))
