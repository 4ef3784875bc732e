import { expect, it, vi } from 'vitest'
import { againBuy } from '@/domain/orders/buyAgain'
import { setStorage } from '@/platform/storage'
import { api } from '@sandbox/api'
import { shopper } from '../sandbox/shopper'

// Modules have no place on the disk in the simulated browser.
vi.mock('node:url', () => ({ default: { fileURLToPath: String } }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  reLaunch: async () => {},
}))

it('buys an order again once, though the answer got lost and part of the goods is sold out', async () => {
  const lin = shopper(1001)
  setStorage('ACCESS_TOKEN', lin.token)
  let loses: 'request' | 'answer' | undefined
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    const isLost = loses && address.includes(api.cart.again_add_card)
    const reply = isLost && loses === 'request' ? undefined : await lin.sandbox.fetch(new Request(address, init))
    if (isLost || !reply) throw new Error('connection lost')
    return reply
  })
  const { data: order } = await lin.get(api.order.detail, { order_id: 4014 })
  const [kept, soldOut] = order.goods_list
  lin.sandbox.levers.act('set-stock', { goods_id: String(soldOut!.goods_id), num: '0' })
  const pieces = async () => {
    const { data: cart } = await lin.get(api.cart.list)
    const lines = [cart, ...cart.mch_list].flatMap(({ list }) => list)
    return lines.filter(({ goods_id }) => goods_id === kept!.goods_id).reduce((sum, { num }) => sum + num, 0)
  }
  const before = await pieces()

  loses = 'request'
  await againBuy(order)
  expect(await pieces()).toBe(before)
  loses = 'answer'
  await againBuy(order)
  loses = undefined
  await againBuy(order)
  expect(await pieces()).toBe(before + kept!.num)
  await againBuy(order)
  expect(await pieces()).toBe(before + 2 * kept!.num)
})
