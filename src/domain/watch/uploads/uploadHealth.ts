import type { Endpoint, Reply } from '@contract/api/endpoint'
import { commonQuery } from '@/domain/server/request'
import { request } from '@/platform/http/request'
import { getStorage } from '@/platform/storage'

/**
 * Sends readings in the background: nobody waits for them, and a refusal changes nothing for the user.
 * When the answer gets lost they go out once more, unless somebody else uses the app by then.
 */
export async function uploadHealth(address: Endpoint, data: object): Promise<Reply | undefined> {
  const token = getStorage<string>('ACCESS_TOKEN')
  const send = () =>
    request<Reply>({
      url: address + commonQuery(),
      method: 'POST',
      data,
      header: { 'content-type': 'application/json', token },
    }).then((answer) => answer.data)
  const isSameUser = () => getStorage<string>('ACCESS_TOKEN') === token
  return send().catch(() => (isSameUser() ? send().catch(() => undefined) : undefined))
}
