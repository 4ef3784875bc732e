import type { Endpoint, Reply } from '@contract/api/endpoint'
import { createLoader } from '@/domain/loading/loader'
import { loadOrLeave } from '@/domain/loading/loadOrLeave'
import { getData } from '@/domain/server/request'
import { onLoad } from '@/platform/pages'

/** What a refund would be about. Where none is possible, the page closes. */
export function useRefundPreview<Preview>(
  endpoint: Endpoint<Reply<Preview>>,
  query: object,
  read?: (reply: Reply<Preview>) => Preview | undefined,
) {
  const preview = createLoader<Reply<Preview>, Preview>({ ask: () => getData(endpoint, 'GET', query), read })
  onLoad(() => void loadOrLeave(preview))
  return preview
}
