import { beforeEach, expect, it, vi } from 'vitest'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { submitOnce } from '@/domain/checkout/submitOnce'
import { clearStorage, setStorage } from '@/platform/storage'

const page = vi.hoisted(() => ({ top: 'order' }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  topPage: () => page.top,
}))

const now = new Date('2024-05-01T08:00:00+08:00').getTime()

beforeEach(() => {
  vi.useFakeTimers({ now })
  clearStorage()
  setStorage('USER_INFO', { id: 1 })
  return () => vi.useRealTimers()
})

it('tells whoever left before the answer came of his order when he orders the same again', async () => {
  const listed = [{ id: 7, addtime: '2024-05-01 08:00:03', text: '洗手液' }]
  const memory = createSubmitMemory({
    name: 'points',
    ask: async () => ({ code: 0, data: listed }),
    ordersIn: (rows) => rows,
  })
  const send = vi.fn(async () => {
    page.top = 'home'
    return { code: 0, data: 7 }
  })
  const exists = vi.fn()
  const order = () => submitOnce({ memory, parts: ['洗手液'], wish: {}, form: {}, send, ordersIn: ({ data }) => [data], exists })
  expect(await order()).toBeUndefined()
  await order()
  expect([send, exists].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})
