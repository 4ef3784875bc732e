import { bareAccount, isPayoutAccount, type PayoutWay } from '../../contract/wire/payoutAccount'
import { yuan } from '../money'
import { sumOf } from '../pricing/shares'
import { refuse, type UserCall } from '../serve'
import { slice, type World } from '../world'
import { sampleWithdrawals } from './data'

const DAY = 86_400_000

/** What the money is taken from. */
export type Till = 'distributor' | 'promoter' | 'merchant'

/** Waits for a look, then for the payment; 4 was refused and is back in the till. */
export type WithdrawalState = 1 | 2 | 3 | 4

const states = ['', '待审核', '待打款', '已打款', '无效']

/** Where money can go to, and what has to be known for that. */
export interface Way {
  name: string
  kind: PayoutWay
  /** The account is known already. */
  isLinked?: true
}

export const usualWays: Way[] = [
  { name: '微信', kind: 'wechat' },
  { name: '支付宝', kind: 'alipay' },
  { name: '银行卡', kind: 'bank' },
]

export interface Withdrawal {
  no: string
  till: Till
  userId: number
  /** In fen. */
  amount: number
  way: string
  account: string
  at: number
  state: WithdrawalState
  refusedAt?: number
}

/** The newest first. */
export const withdrawals = slice((world): Withdrawal[] =>
  sampleWithdrawals.map(({ daysAgo, ...one }) => {
    const at = world.begun - daysAgo * DAY
    return { ...one, at, refusedAt: one.state === 4 ? at + DAY : undefined }
  }),
)

export const withdrawalsOf = (world: World, till: Till, userId: number) =>
  withdrawals(world).filter((one) => one.till === till && one.userId === userId)

export const stateName = ({ state }: Withdrawal) => states[state]

/** In fen; what was refused has come back. */
export const withdrawnFrom = (world: World, till: Till, userId: number) =>
  sumOf(withdrawalsOf(world, till, userId).flatMap(({ state, amount }) => (state === 4 ? [] : amount)))

/** The number that the user's next withdrawal has to carry. */
export const nextNo = (world: World, till: Till, userId: number) =>
  `${till}-${userId}-${withdrawalsOf(world, till, userId).length + 1}`

/** The form has to be opened anew. */
const EXPIRED = 2

function accountIn({ body }: UserCall, { kind, isLinked }: Way) {
  if (isLinked) return ''
  const account = body.text('account')
  if (!body.text('name')) refuse('请输入姓名')
  if (!isPayoutAccount(kind, account)) refuse('收款账号不正确，请核对后重试')
  if (kind === 'bank' && !body.text('bank')) refuse('请输入开户行')
  return bareAccount(account)
}

/** Whoever sends a number again has not heard that it arrived; another amount is another wish. */
export function isSentAgain(sent: Pick<Withdrawal, 'no' | 'amount'>[], no: string, amount: number) {
  const known = sent.find((one) => one.no === no)
  if (known && known.amount !== amount) refuse(`上一笔提现¥${yuan(known.amount)}已提交，请重新进入`, EXPIRED)
  return !!known
}

/** Takes `money` by the way of the place `type`. */
export function withdraw(call: UserCall, till: Till, free: number, ways: (Way | undefined)[] = usualWays) {
  const { world, user, body } = call
  const no = body.text('cash_no')
  const amount = Math.round(body.number('money') * 100)
  if (isSentAgain(withdrawalsOf(world, till, user.id), no, amount)) return
  if (no !== nextNo(world, till, user.id)) refuse('页面已过期，请重新进入', EXPIRED)
  const way = ways[body.number('type', -1)] ?? refuse('请选择提现方式')
  if (!(amount > 0)) refuse('请输入提现金额')
  if (amount > free) refuse(`可提现金额不足，目前可提现¥${yuan(Math.max(0, free))}`)
  const account = accountIn(call, way)
  withdrawals(world).unshift({ no, till, userId: user.id, amount, way: way.name, account, at: world.now(), state: 1 })
}
