import { backToShelf, type OrderRules } from '../../orders/kinds'
import { offerOf } from '../../orders/order'
import { bargainBook } from './running'

export const bargainRules: Partial<OrderRules> = {
  givenBack(world, order) {
    backToShelf(world, order)
    const bargain = bargainBook(world).get(offerOf(order, 'bargain')?.bargainId ?? 0)
    if (!bargain?.order) return
    bargain.endsAt = world.now() + bargain.order.timeLeft
    bargain.order = undefined
  },
}
