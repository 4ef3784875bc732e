import type { Reply } from '@contract/api/endpoint'
import type { BindCheck } from '@contract/records/watch'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'
import type { WatchDevice } from './savedWatch'

function refusalOf(reply?: Reply<BindCheck>) {
  if (!reply) return '网络异常，校验失败'
  if (Number(reply.code) !== 0) return reply.message || '校验失败，请重试'
  return reply.data?.bindable === true ? '' : reply.data?.reason || '当前手表暂不可绑定'
}

/** Asks the server whether the chosen watch may be bound, for as long as the person wants that one. */
export function createBindCheck() {
  let present: { address: string } | undefined

  /** The watch at this address is the only one that he still wants, if any. */
  function end(wanted = '') {
    if (!present || present.address === wanted) return
    present = undefined
    hideLoading()
  }

  /** Answers whether it may. What the person has turned away from may not, and he hears no more of it. */
  async function mayBind({ address, mac }: WatchDevice) {
    if (present) return false
    const own = (present = { address })
    showLoading({ title: '正在校验手表…' })
    const reply = await answerToTap(getData(apiTable.watch.bind_check, 'GET', { device_mac: mac }), {
      showsAtOnce: true,
      askLogin: () => own === present && clickLogin(),
    })
    if (own !== present) return false
    end()
    const refusal = refusalOf(reply)
    if (refusal) void showToast({ title: refusal })
    return !refusal
  }

  return { mayBind, end }
}
