import { vi } from 'vitest'

type Fields = Record<string, string>
type Reply = object | ((fields: Fields) => object | Promise<object>)

const addressOf = (address: string) => address.split('?')[0]!

const fieldsOf = (body: string) => (body.startsWith('{') ? JSON.parse(body) : Object.fromEntries(new URLSearchParams(body)))

/** Stands in for the network below the request layer. What has no answer here is accepted with nothing. */
export function fakeServer() {
  const replies = new Map<string, Reply>()
  const headers = new Headers()
  const requests: { url: string; fields: Fields }[] = []

  vi.stubGlobal('fetch', async (address: string, init: RequestInit = {}) => {
    const url = addressOf(address)
    const query = new URLSearchParams(address.slice(url.length))
    const fields = { ...Object.fromEntries(query), ...fieldsOf(String(init.body ?? '')) }
    requests.push({ url, fields })
    const reply = replies.get(url) ?? { code: 0, data: null }
    return new Response(JSON.stringify(typeof reply === 'function' ? await reply(fields) : reply), { headers })
  })

  return {
    setClock: (time: string) => headers.set('date', time),
    answer: (url: string, reply: Reply) => void replies.set(url, reply),
    lose: (url: string) =>
      void replies.set(url, () => {
        throw new Error('connection lost')
      }),
    /** The fields of every request to this address, oldest first. */
    sent: (url: string) => requests.filter((request) => request.url === url).map((request) => request.fields),
  }
}
