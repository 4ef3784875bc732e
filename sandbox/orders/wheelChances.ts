/*
 * Gives paid orders a turn at the wheel, each order once. The check route grants the turn and
 * remembers the order in `offered`; the activity route tells the app whether to show its buttons,
 * which follows the switch alone.
 */
import { api } from '../api'
import '../pictures/wheelChance'
import { tileIcon } from '../pictures/icons'
import { guarded, refuse, serve, whole } from '../serve'
import { countOrder, earnsTurn } from '../wheel/players'
import { slice, type World } from '../world'
import { ownOrder } from './book'
import { isPaid } from './order'

const ACTIVITY = 1

tileIcon('wheel', 'coral')

/** While the switch is on, each paid order earns a turn instead of the larger ones only. It is offered once. */
const wheel = slice(() => ({ isTurning: false, offered: new Set<number>() }))

export const isWheelTurning = (world: World) => wheel(world).isTurning

export function turnWheel(world: World, isTurning: boolean) {
  wheel(world).isTurning = isTurning
}

export const wheelChances = [
  guarded(api.lottery.check_order, ({ world, user, body }) => {
    const order = ownOrder(world, user.id, body.number('order_id'))
    const { isTurning, offered } = wheel(world)
    // The switch lifts only the demand of `earnsTurn`; payment and the single offer hold either
    // way. `refuse` has to end the call here, or the lines below would count the order again.
    if (!isPaid(order) || offered.has(order.id) || !(isTurning || earnsTurn(order))) refuse('该订单没有抽奖机会')
    offered.add(order.id)
    countOrder(world, order)
    return whole({ code: 0, data: null, activity_id: ACTIVITY })
  }),
  serve(api.lottery.order_activity, ({ world }) => {
    const { isTurning } = wheel(world)
    return { top_button: isTurning ? 1 : 0, bottom_button: isTurning ? 1 : 0, activity_id: isTurning ? ACTIVITY : '' }
  }),
]
