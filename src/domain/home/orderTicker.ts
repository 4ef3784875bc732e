/*
 * Fetches a list of recent orders once and shows the buyers' names in an endless round until
 * stopped. Two timeouts take turns, one to hide the name and one to bring the next.
 */
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

const SHOWN = 3000

/** Tells of other people's orders, one after the other. */
export function createOrderTicker() {
  const ticker = shallowReactive({ nickname: '', isShow: false })
  // Holds whichever of the two timeouts is pending, so that clearing this one ends the round.
  let timer: ReturnType<typeof setTimeout> | undefined
  // Covers a stop that comes before the reply, when there is no timeout to clear yet.
  let isStopped = false

  async function start() {
    const reply = await unlessLost(getData_silent(apiTable.default.roll_order, 'GET'))
    // The pause comes in seconds, and 3 stands in when it is missing, zero or no number. With 5, a
    // name shows for 3 seconds and the next follows 5 seconds later. An empty list must not get
    // through, as run reads an order straight away.
    if (!isStopped && reply?.code === 0 && reply.data.order?.length) run(reply.data.order, (Number(reply.data.order_time) || 3) * 1000)
  }

  function run(orders: { nickname: string }[], pause: number, index = 0) {
    Object.assign(ticker, { nickname: orders[index]!.nickname, isShow: true })
    timer = setTimeout(() => {
      ticker.isShow = false
      timer = setTimeout(() => run(orders, pause, (index + 1) % orders.length), pause)
    }, SHOWN)
  }

  function stop() {
    isStopped = true
    clearTimeout(timer)
  }

  return { ticker, start, stop }
}
