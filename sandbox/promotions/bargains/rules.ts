import { backToShelf, type OrderRules } from '../../orders/kinds'
import { offerOf } from '../../orders/order'
import { bargainBook, isRunning } from './running'

export const bargainRules: Partial<OrderRules> = {
  givenBack(world, order) {
    backToShelf(world, order)
    const book = bargainBook(world)
    const bargain = book.get(offerOf(order, 'bargain')?.bargainId ?? 0)
    if (!bargain?.order) return
    const now = world.now()
    // After a payment the buyer may have begun anew, and nobody has two on the same goods.
    const isReplaced = [...book.values()].some(
      (other) => other.userId === bargain.userId && other.goods === bargain.goods && isRunning(other, now),
    )
    if (isReplaced) return
    bargain.endsAt = now + bargain.order.timeLeft
    bargain.order = undefined
  },
}
