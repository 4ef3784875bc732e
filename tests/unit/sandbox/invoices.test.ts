import { api } from '@sandbox/api'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

it('keeps one default title, changes titles in place, and only their owner’s', async () => {
  const lin = shopper(1001)
  const { push_invoice, get_invoice, get_invoice_list } = api.user
  const company = { type: 2, header: '小满文化', taxpayer: '91330106MA2XJH0018', is_default: 1 }
  expect((await lin.post(push_invoice, { ...company, taxpayer: '9133' })).code).toBe(1)
  const { data } = await lin.post(push_invoice, company)
  await lin.post(push_invoice, company)
  await lin.post(push_invoice, { id: 752, type: 1, header: '林小满', taxpayer: '9133', is_default: 0 })
  const { list } = (await lin.get(get_invoice_list)).data
  expect(list.map(({ id, taxpayer, is_default }) => [id, taxpayer, is_default])).toEqual([
    [data.id, company.taxpayer, 1],
    [751, '', 0],
    [752, '', 0],
  ])
  const zhou = lin.as(1002)
  expect((await zhou.get(get_invoice, { id: 751 })).code).toBe(1)
  expect((await zhou.post(push_invoice, { ...company, id: 751 })).code).toBe(1)
})
