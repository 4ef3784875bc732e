import type { CartLine } from '@contract/records/cart'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { inTurn } from '@/utils/inTurn'

/** Shorter waits pass without a notice, so that quick taps are not hidden by it. */
const PATIENCE = 600

type LineState = Pick<CartLine, 'checked' | 'num'>

interface Change {
  line: CartLine
  state: LineState
  /** What the server has. */
  former: LineState
}

const stateOf = ({ checked, num }: CartLine): LineState => ({ checked, num })

/**
 * Lines answer a tap at once. Their changes reach the server one request after the other, each with all that has come
 * together meanwhile, and what the server does not take is undone.
 */
export function createLineSaves() {
  const unsaved = new Set<CartLine>()
  const known = new WeakMap<CartLine, LineState>()
  let count = 0

  function change(line: CartLine, state: Partial<LineState>) {
    count++
    if (!known.has(line)) known.set(line, stateOf(line))
    Object.assign(line, state)
    unsaved.add(line)
  }

  /** Undefined when there was nothing left to save. */
  const send = inTurn(async () => {
    const changes = [...unsaved].map((line) => ({ line, state: stateOf(line), former: known.get(line)! }))
    if (!changes.length) return undefined
    unsaved.clear()
    const isSaved = await changeCartStatus(changes)
    for (const { line, state, former } of changes) {
      if (isSaved) known.set(line, state)
      else if (!unsaved.has(line)) Object.assign(line, former)
    }
    const changesPrice = changes.some(({ state, former }) => isSet(state.checked) || isSet(former.checked))
    return { isSaved, changesPrice }
  })

  return { change, send, count: () => count }
}

async function changeCartStatus(changes: Change[]) {
  const list = changes.map(({ line: { cart_id }, state: { checked, num }, former }) =>
    num === former.num ? { cart_id, checked } : { cart_id, checked, num },
  )
  const timer = setTimeout(() => showLoading({ title: '加载中...' }), PATIENCE)
  const request = getData(apiTable.cart.edit_cart_status, 'POST', { list: JSON.stringify(list) })
  const reply = await answerToTap(request, { showsAtOnce: true })
  clearTimeout(timer)
  if (reply?.code === 0) hideLoading()
  else if (reply) void showToast({ title: reply.msg ?? '' })
  return reply?.code === 0
}
