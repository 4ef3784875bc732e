import type { Endpoint, Reply } from '@contract/api/endpoint'
import { shallowReactive } from 'vue'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { navigateBack, onLoad, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { staysFor } from '@/utils/staysFor'

const READING_TIME = 800

/** What a refund would be about. Where none is possible, the page tells why and closes. */
export function useRefundPreview<Preview>(endpoint: Endpoint<Reply<Preview>>, query: object) {
  const state = shallowReactive({ data: undefined as Preview | undefined, failed: false, load })

  async function load() {
    state.failed = false
    const page = topPage()
    const reply = await unlessLost(getData(endpoint, 'GET', query))
    if (reply?.code === 0) return void (state.data = reply.data)
    state.failed = !reply
    if (!reply) return
    await showToast({ title: reply.msg ?? '' })
    if (await staysFor(READING_TIME, page)) await navigateBack()
  }

  onLoad(() => void load())
  return state
}
