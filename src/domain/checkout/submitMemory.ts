import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { md5 } from '@contract/wire/md5'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { keepSubmits, readSubmits, type OpenSubmit } from '@/store/openSubmits'
import { serverNow } from '@/store/serverClock'
import { closeSubmit, currentUser, isSettled, mayBeFrom, ownSubmits } from './ownSubmits'

/** An order as its list tells it; `text` says what it holds. */
interface ListedOrder {
  id: Id
  addtime: string
  text: string
  /** Nobody can pay it any more: whoever wants the same orders it anew. */
  isOver?: boolean
}

interface SubmitKind<Data> {
  /** Keeps orders apart that other requests place. The shop's own have none. */
  name: string
  /** The newest orders of this kind. */
  ask: () => Promise<Reply<Data>>
  ordersIn: (data: Data) => ListedOrder[]
}

/** What somebody orders. */
export interface Wanted {
  /** The texts of its orders, as their list tells them. */
  parts: string[]
  /** Goods, variant and way of buying: where they differ, it is another order. Prices may have changed since the first try. */
  wish: object
}

/** Whatever changes in an order gives it another key. */
const keyOf = (form: object, sentAt: number) => md5(JSON.stringify([currentUser(), sentAt, form]))

/** Takes what has come of a submit out of the listed orders. */
const takeOrders = (submit: OpenSubmit, orders: ListedOrder[]) =>
  submit.parts.flatMap((part) => {
    const place = orders.findIndex((order) => order.text === part && mayBeFrom(submit, order))
    return place < 0 ? [] : orders.splice(place, 1)
  })

/** Knows which orders went out without an answer, so that none is placed twice. */
export function createSubmitMemory<Data>({ name, ask, ordersIn }: SubmitKind<Data>) {
  const lostSubmits = () => ownSubmits().filter(({ kind }) => kind === name)

  /** Whichever lost submits have brought these orders are lost no longer. Answers with those that the buyer has yet to hear of. */
  function closeBy(orders: ListedOrder[]) {
    return lostSubmits().filter((submit) => {
      const taken = takeOrders(submit, orders)
      if (taken.length) closeSubmit(submit, taken.map(({ id }) => id))
      return !taken.every(({ id, isOver }) => isOver || isSettled(id))
    })
  }

  return {
    /**
     * Written down before an order leaves, since nobody knows whether page and app will see its answer. `submit_key` goes
     * along with the form: the server places what has the same key once. `close` takes the orders that the answer brings.
     */
    remember({ parts, wish }: Wanted, form: object) {
      const sentAt = serverNow()
      const submit = lostSubmits().find((lost) => lost.key === keyOf(form, lost.sentAt)) ?? {
        key: keyOf(form, sentAt),
        user: currentUser(),
        kind: name,
        sentAt,
        parts,
        wish: JSON.stringify(wish),
      }
      keepSubmits({ open: [...readSubmits().open.filter(({ key }) => key !== submit.key), submit] })
      return { submit_key: submit.key, close: (orders: Id[]) => closeSubmit(submit, orders) }
    },

    /**
     * Whether the server has taken an order of this user whose answer got lost, and whether it was the same. While it has
     * none, it may still be at work. What he has settled himself meanwhile, he need not be told. Undefined when the server
     * does not tell.
     */
    async find({ wish }: Wanted): Promise<'none' | 'same' | 'other' | undefined> {
      if (!lostSubmits().length) return 'none'
      const reply = await unlessLost(ask())
      // Whoever has to log in first orders nothing until then.
      if (reply?.code === LOGIN_ENDED) return 'none'
      if (reply?.code) void showToast({ title: reply.msg ?? '' })
      if (reply?.code !== 0) return undefined
      const found = closeBy(ordersIn(reply.data))
      if (!found.length) return 'none'
      return found.some((submit) => submit.wish === JSON.stringify(wish)) ? 'same' : 'other'
    },

    /** The same as `settleOrder`, for an order that its list forgets once it is called off. */
    settle: (order: ListedOrder) => void closeBy([order]),
  }
}
