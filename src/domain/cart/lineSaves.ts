import type { Id } from '@contract/records/payment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'

const TYPING_PAUSE = 500

export interface SavedLine {
  cart_id: Id
  checked: number
  num?: number
}

/** Brings changed lines to the server one after the other, so that an older state never arrives last. */
export function createLineSaves() {
  const typing = new Map<Id, { timer: ReturnType<typeof setTimeout>; save: () => void }>()
  let last: Promise<unknown> = Promise.resolve()
  let count = 0

  /** The lines are read when their turn comes. False when the server has refused or not answered. */
  function save(lines: () => SavedLine[]): Promise<boolean> {
    count++
    const saved = last.then(() => changeCartStatus(lines()))
    last = saved
    return saved
  }

  /** Saves once the typing has paused. */
  function saveTyped(cart_id: Id, run: () => void) {
    clearTimeout(typing.get(cart_id)?.timer)
    const save = () => {
      typing.delete(cart_id)
      run()
    }
    typing.set(cart_id, { timer: setTimeout(save, TYPING_PAUSE), save })
  }

  /** Resolves when the server knows everything. */
  async function flush() {
    for (const { timer, save } of [...typing.values()]) {
      clearTimeout(timer)
      save()
    }
    await last
  }

  return { save, saveTyped, flush, count: () => count }
}

async function changeCartStatus(lines: SavedLine[]) {
  showLoading({ title: '加载中...' })
  const reply = await unlessLost(getData(apiTable.cart.edit_cart_status, 'POST', { list: JSON.stringify(lines) }))
  if (reply?.code === 0) hideLoading()
  else if (reply) void showToast({ title: reply.msg ?? '' })
  return reply?.code === 0
}
