import type { Endpoint, Reply } from '@contract/api/endpoint'
import { createLoader } from '@/domain/loading/loader'
import { getData } from '@/domain/server/request'
import { navigateBack, onLoad, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { staysFor } from '@/utils/staysFor'

const READING_TIME = 800

/** What a refund would be about. Where none is possible, the page tells why and closes. */
export function useRefundPreview<Preview>(endpoint: Endpoint<Reply<Preview>>, query: object) {
  const preview = createLoader<Reply<Preview>, Preview>({ ask: () => getData(endpoint, 'GET', query) })

  async function load() {
    const page = topPage()
    await preview.load()
    if (preview.problem?.kind !== 'refused') return
    await showToast({ title: preview.problem.reason })
    if (await staysFor(READING_TIME, page)) await navigateBack()
  }

  onLoad(() => void load())
  return preview
}
