/*
 * Lets staff agree to a withdrawal, pay it, or refuse it before it is paid. One table of steps
 * feeds both the acts that change a record and the choices its task offers on the desk, so the two
 * agree on which states allow what.
 */
import type { Domain } from '../domain'
import { act } from '../levers'
import { yuan } from '../money'
import { refuse } from '../serve'
import { users } from '../users/user'
import type { World } from '../world'
import { stateName, withdrawals, type Withdrawal, type WithdrawalState } from './withdrawals'

const tills = { distributor: '分销佣金', promoter: '推广收益', merchant: '店铺货款' }

const step = (name: string, title: string, from: WithdrawalState[], to: WithdrawalState) => ({
  from,
  act: act(name, title, (world, { cash_no }) => {
    const one = withdrawals(world).find(({ no }) => no === cash_no) ?? refuse(`No withdrawal has the number ${cash_no}`)
    // A desk can show an old state: paying twice finds 3 instead of 2 and stops here.
    if (!from.includes(one.state)) refuse('该提现申请已处理')
    one.state = to
    // The amount needs no booking back, since withdrawnFrom leaves out state 4.
    if (to === 4) one.refusedAt = world.now()
  }),
})

const steps = [
  step('agree-withdrawal', '审核通过', [1], 2),
  step('pay-withdrawal', '打款', [2], 3),
  step('refuse-withdrawal', '驳回', [1, 2], 4),
]

const task = (world: World, one: Withdrawal) => ({
  subject: `${users(world).get(one.userId)?.nickname ?? ''} ¥${yuan(one.amount)}`,
  detail: `${tills[one.till]} · ${one.way} · ${stateName(one)}`,
  fields: { cash_no: one.no },
  acts: steps.filter(({ from }) => from.includes(one.state)).map(({ act }) => ({ name: act.name, title: act.title })),
})

/** The staff looks at every withdrawal before it pays. */
export const payouts: Domain = {
  routes: [],
  acts: steps.map(({ act }) => act),
  desk(app, world) {
    // Paid and refused withdrawals have no step left, so they drop out.
    app.get('/withdrawals', (c) =>
      c.json(
        withdrawals(world)
          .map((one) => task(world, one))
          .filter(({ acts }) => acts.length),
      ),
    )
  },
}
