import type { Reply } from '@contract/api/endpoint'
import type { Amount } from '@contract/records/goods'
import type { PayoutWay } from '@contract/wire/payoutAccount'

/** What the server has to know of an account. */
export interface AccountForm {
  name: string
  account: string
  bank: string
}

export interface PayoutTarget {
  /** What the server calls it. */
  type: number
  name: string
  icon?: string
  /** In the order in which they are asked for; nothing where the account is known. */
  fields: { key: keyof AccountForm; label: string; placeholder: string }[]
  /** What was typed for it is forgotten once another one is chosen. */
  startsEmpty?: true
  /** Tells accounts that cannot be right. */
  kind?: PayoutWay
}

export interface WithdrawalOffer {
  money: Amount
  notice: string
  least?: Amount
  /** In a day. */
  most?: Amount
  targets: PayoutTarget[]
  /** Goes back with the request: each number pays once. */
  cash_no: string
}

/** Money that somebody has earned and takes out. */
export interface WithdrawalKind<Answer extends Reply> {
  ask: () => Promise<Answer>
  offer: (data: NonNullable<Answer['data']>) => WithdrawalOffer
  send: (fields: { money: string; type: number; cash_no: string } & AccountForm) => Promise<Reply>
  /** What it is called, such as "可提现佣金". */
  owned: string
  /** Said when the server has taken the request. */
  done: string
}

const field = (key: keyof AccountForm, label: string, placeholder: string) => ({ key, label, placeholder })

export const accountFields = {
  name: field('name', '姓名', '请输入姓名'),
  wechat: field('account', '账号', '请输入微信账号'),
  alipay: field('account', '账号', '请输入支付宝账号'),
  card: field('account', '账号', '请输入银行卡账号'),
  bank: field('bank', '开户行', '请输入开户行'),
}
