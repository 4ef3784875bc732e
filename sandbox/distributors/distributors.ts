/*
 * Decides who may distribute. The shop's terms name one condition, and a user's status is either
 * what is stored in his standing or worked out from his orders. Once a condition is met, the
 * acceptance is stored and holds even if the terms change. Applications wait in the standing until
 * an act at the desk accepts or refuses them.
 */
import type { ApplicationStatus } from '../../contract/records/distribution'
import { spentOnGoods } from '../commission/earnings'
import { act } from '../levers'
import { ordersOf } from '../orders/book'
import { isConfirmed, isPaid, isRevoked } from '../orders/order'
import { sumOf } from '../pricing/shares'
import { refuse, type UserCall } from '../serve'
import { users } from '../users/user'
import { slice, type World } from '../world'
import { isDistributor, standing } from './standing'

/** How people become distributors: 1 by application, 2 just so, 3 by what they have spent, 4 by something they have bought. */
type Condition = 1 | 2 | 3 | 4
/**
 * The fourth condition has no name here: it is what remains when these three do not apply.
 */
const [BY_APPLICATION, JUST_SO, BY_SPENDING] = [1, 2, 3]

const FREE: ApplicationStatus = 0
/**
 * These numbers are sent to the app as they are, so their order must not change.
 */
const [ACCEPTED, WAITS, REFUSED, SPENDS_LESS, BOUGHT_NOTHING] = [1, 2, 3, 4, 5] as const

/**
 * The amount is in fen. A goodsId of 0 stands for any goods.
 */
export const terms = slice(() => ({ condition: BY_APPLICATION as Condition, amount: 0, goodsId: 0 }))

/** In fen: what the user still has to spend before he may distribute. */
export function stillToSpend(world: World, userId: number) {
  // Only confirmed orders count, so money for goods still on their way does not help yet. With
  // 50000 asked and 32000 spent, 18000 remain, and spending more than asked gives 0.
  const orders = ordersOf(world, userId, 'any').filter((order) => isConfirmed(order) && !isRevoked(order))
  return Math.max(0, terms(world).amount - sumOf(orders.map((order) => spentOnGoods(world, order))))
}

/**
 * Here an order counts as soon as it is paid, without waiting for confirmation.
 */
const hasBought = (world: World, userId: number) =>
  ordersOf(world, userId, 'any').some(
    (order) => isPaid(order) && !isRevoked(order) && order.lines.some(({ goods }) => [0, goods.id].includes(terms(world).goodsId)),
  )

function conditionMet(world: World, userId: number): ApplicationStatus {
  const { condition } = terms(world)
  // Only this condition reads the stored status, so only here can a user be told that he waits or
  // was refused.
  if (condition === BY_APPLICATION) return standing(world, userId).status
  if (condition === BY_SPENDING) return stillToSpend(world, userId) ? SPENDS_LESS : ACCEPTED
  return condition === JUST_SO || hasBought(world, userId) ? ACCEPTED : BOUGHT_NOTHING
}

/** Whoever fulfils the shop's condition is a distributor from then on. */
export function statusOf(world: World, userId: number): ApplicationStatus {
  // Comes before the terms are looked at, so a later refund or stricter terms take nothing away.
  if (isDistributor(world, userId)) return ACCEPTED
  const status = conditionMet(world, userId)
  // Asking for the status can therefore change it: this is where meeting a condition makes
  // somebody a distributor.
  if (status === ACCEPTED) standing(world, userId).status = ACCEPTED
  return status
}

/** Whoever sends it again has not heard that it arrived. */
export function apply({ world, user, body }: UserCall) {
  const status = statusOf(world, user.id)
  // Returns without a word, so a repeated application keeps the name and number first given.
  if (status === WAITS || status === ACCEPTED) return
  // What is left are the two statuses for unmet spending or buying, which a form cannot make up
  // for.
  if (status !== FREE && status !== REFUSED) refuse('您还未满足成为分销商的条件')
  const [realName, mobile] = [body.text('realname'), body.text('tel')]
  if (!realName) refuse('请填写真实姓名')
  // A 1 and ten more digits, eleven in all, with nothing before or after.
  if (!/^1\d{10}$/.test(mobile)) refuse('请填写正确的手机号码')
  // Also replaces an earlier refusal, which puts the user back among the applicants.
  Object.assign(standing(world, user.id), { status: WAITS, realName, mobile })
}

const applicants = (world: World) => [...users(world).values()].filter(({ id }) => standing(world, id).status === WAITS)

const answer = (name: string, title: string, status: ApplicationStatus) =>
  act(name, title, (world, { user_id }) => {
    // Only somebody who still waits can be answered, so a second click at the desk is refused and
    // does not overturn the first answer.
    const applicant = applicants(world).find(({ id }) => id === Number(user_id)) ?? refuse('没有待审核的申请')
    standing(world, applicant.id).status = status
  })

/**
 * Used twice, as acts and as the buttons of each task, so the names at the desk match the acts
 * they call.
 */
const answers = [answer('accept-distributor', '通过', ACCEPTED), answer('refuse-distributor', '驳回', REFUSED)]

export const distributorActs = [
  ...answers,
  act('distribution-terms', '分销商条件', (world, { condition, amount = '0', goods_id = '0' }) =>
    void Object.assign(terms(world), { condition: Number(condition), amount: Number(amount) * 100, goodsId: Number(goods_id) }),
  ),
]

/**
 * The user's id is sent as text because acts receive their fields as strings.
 */
export const distributorTasks = (world: World) =>
  applicants(world).map(({ id, nickname }) => ({
    subject: nickname,
    detail: `${standing(world, id).realName} · ${standing(world, id).mobile}`,
    fields: { user_id: String(id) },
    acts: answers.map(({ name, title }) => ({ name, title })),
  }))
